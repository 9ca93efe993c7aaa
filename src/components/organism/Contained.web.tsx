import { View, type ViewProps } from 'react-native';

/** The types know phones only. */
const contained: object = { contain: 'content' };

/** The browser draws what is contained without a look at what lies around, and keeps it when the list moves it. */
export const Contained = ({ style, ...props }: ViewProps) => <View {...props} style={[style, contained]} />;
