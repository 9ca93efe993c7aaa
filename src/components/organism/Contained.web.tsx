import { View, type ViewProps } from 'react-native';

/** A browser's style, which the types for phones don't know. */
const contained: object = { contain: 'content' };

/**
 * The browser draws the contents without looking at what is around them, and reuses the drawing when the list moves.
 */
export const Contained = ({ style, ...props }: ViewProps) => <View {...props} style={[style, contained]} />;
