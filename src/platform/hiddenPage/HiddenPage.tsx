/*
 * Draws the given HTML in a frame of no size; the text it posts, or an empty one on failure, goes
 * to `answer`.
 */
import { StyleSheet, View } from 'react-native';
import { WebFrame } from '../webPage/WebFrame';

type Props = { html: string; site?: string; answer: (text: string) => void };

export const HiddenPage = ({ html, site, answer }: Props) => (
  <View style={styles.hidden} aria-hidden>
    <WebFrame
      source={{ html, ...(site && { baseUrl: site }) }}
      // Keeps the page from opening any address.
      onShouldStartLoadWithRequest={({ url }) => url.startsWith('about:')}
      androidLayerType="software"
      onMessage={({ nativeEvent }) => answer(nativeEvent.data)}
      onFailed={() => answer('')}
    />
  </View>
);

/**
 * Out of the layout's flow, the frame moves no other part.
 */
const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 0, height: 0, overflow: 'hidden' } });
