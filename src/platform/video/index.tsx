import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { laterPart } from '../laterPart';
import { useStage } from '../stage';
import type { VideoProps } from './film';

export type { VideoProps } from './film';

const Player = laterPart(async () => (await import('./Player')).Player);

/** Plays a film in the box that `style` gives it. */
export const Video = (props: VideoProps) => <Film key={props.source} {...props} />;

function Film({ poster, isPlaying, fit = 'contain', style, ...film }: VideoProps) {
  const plays = useStage(isPlaying);
  // Phones can decode only a few films at once, so a film gets a player only when it is first to play.
  const [isNeeded, setNeeded] = useState(plays);
  const [hasFrame, setHasFrame] = useState(false);
  if (plays && !isNeeded) setNeeded(true);
  return (
    <View style={[styles.box, style]}>
      {isNeeded && <Player {...film} plays={plays} fit={fit} onFrame={() => setHasFrame(true)} />}
      {poster && !hasFrame && (
        <Image source={poster} contentFit={fit} style={StyleSheet.absoluteFill} pointerEvents="none" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
