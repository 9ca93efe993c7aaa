import { StyleSheet, View } from 'react-native';
import { lastingAddress } from '@/api/avatar';
import { color } from '@/config/theme';
import { Icon } from '../Icon';
import { ListPicture } from '../ListPicture';

/** A round picture of a person or a group. While it is missing or can't be loaded, the outline of a person. */
export const Avatar = ({ uri, size = 40 }: { uri?: string; size?: number }) => (
  <View style={[styles.frame, { width: size, height: size, borderRadius: size / 2 }]}>
    <Icon name="account" size={size * 0.65} color={color.faint} />
    {uri ? <ListPicture uri={uri} small={lastingAddress(uri)} /> : null}
  </View>
);

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center', backgroundColor: color.line },
});
