/*
 * Shows the page that filmPage picks from the route's params. The same params choose the words for
 * a refusal: with a tvURL, even an empty one, the channel is off air; without one, the video can't
 * be played.
 */
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/navigation/go';
import { BesideBars } from '@/platform/systemBars';
import { WebPage } from '@/platform/webPage';
import { useWords } from '@/translations/words';
import { filmPage } from './filmPage';
import { words } from './words';

/** A channel or film on the page of its site. */
export function PlayYouTubeTV({ route: { params } }: ScreenProps<'PlayYouTubeTV'>) {
  const w = useWords(words);
  return (
    <View style={styles.page}>
      <BesideBars>
        <WebPage
          {...filmPage(params)}
          title={params.name}
          plays
          refusal={w(params.tvURL === undefined ? 'noFilm' : 'offAir')}
        />
      </BesideBars>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'black' } });
