import { Dimensions } from 'react-native';

/** The window's size at the start of the app; it doesn't follow when the phone is turned. */
const { width, height } = Dimensions.get('window');

export const TOTAL_WIDTH = width;
export const TOTAL_HEIGHT = height;
export const THIRD_OF_WIDTH = width / 3;
export const FOURTH_OF_WIDTH = width / 4;
export const FIFTH_OF_WIDTH = width / 5;
export const SEVENTH_OF_WIDTH = width / 7;
export const TENTH_OF_WIDTH = width / 10;
export const TWO_THIRDS_OF_WIDTH = (width * 2) / 3;
