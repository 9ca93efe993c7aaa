/** A part of a list that browsers can lay out and draw separately from the rest. */
export { View as Contained } from 'react-native';
