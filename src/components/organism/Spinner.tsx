import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { useLate } from './useLate';

/** Turns only where something takes its time. Its place is there from the start, so nothing moves when it shows. */
export const Spinner = (props: ActivityIndicatorProps) => <ActivityIndicator {...props} animating={useLate(true)} />;
