/** A part of a list that nothing outside depends on, which a browser can draw by itself. */
export { View as Contained } from 'react-native';
