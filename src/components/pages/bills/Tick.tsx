import { StyleSheet } from 'react-native';
import { Image } from '@/components/organism/Image';

/** The sign for a purchase that went well. */
export const Tick = () => <Image source={require('@/resource/icons/checked.png')} style={styles.tick} alt="" />;

const styles = StyleSheet.create({ tick: { width: 72, height: 72, alignSelf: 'center' } });
