import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';

type Props = { html: string; answer: (text: string) => void };

export const HiddenPage = ({ html, answer }: Props) => (
  <View style={styles.hidden} aria-hidden>
    <WebView
      source={{ html }}
      // The page leads nowhere.
      onShouldStartLoadWithRequest={({ url }) => url.startsWith('about:')}
      androidLayerType="software"
      onMessage={({ nativeEvent }) => answer(nativeEvent.data)}
      onError={() => answer('')}
    />
  </View>
);

const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 0, height: 0, overflow: 'hidden' } });
