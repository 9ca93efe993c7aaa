import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { color } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { Video } from '@/platform/video';

/** Plays one film over the whole page, again and again. */
export function PlayVideoScreen({ route }: ScreenProps<'PlayVideoScreen'>) {
  const [state, setState] = useState<'loading' | 'there' | 'failed'>('loading');
  return (
    <View style={styles.page}>
      {state === 'failed' ? (
        <LoadFailure onRetry={() => setState('loading')} />
      ) : (
        <Video
          source={route.params.uri}
          isPlaying
          repeats
          hasControls
          onLoad={() => setState('there')}
          onError={() => setState('failed')}
          style={styles.film}
        />
      )}
      {state === 'loading' && <ActivityIndicator size="large" color={color.white} style={styles.waiting} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'black' },
  film: { flex: 1 },
  waiting: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
