import { StyleSheet, View } from 'react-native';
import { laterPart } from '@/platform/laterPart';

const Page = laterPart(async () => (await import('.')).WebPage);

type Props = { url: string; title: string };

/** Another site's film, which fills the box around it. While it can't play it isn't there. */
export const Embed = (film: Props) => (
  <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
    <Page {...film} plays isEmbedded />
  </View>
);
