import { useEventListener } from 'expo';
import { useVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import type { VideoProps } from './film';

type Props = Omit<VideoProps, 'poster' | 'isPlaying' | 'style'> & { plays: boolean; onFrame: () => void };

/** In seconds: the time between two reports of the film's position. */
const BETWEEN_TIMES = 0.25;

function seek(player: VideoPlayer, at: number) {
  player.currentTime = at;
}

function follow(player: VideoPlayer, plays: boolean, isMuted: boolean) {
  player.muted = isMuted;
  if (plays) player.play();
  else player.pause();
}

export function Player({
  source,
  plays,
  isMuted = false,
  repeats = false,
  fit,
  hasControls = false,
  goTo,
  ...tell
}: Props) {
  const player = useVideoPlayer(source, created => {
    created.loop = repeats;
    created.muted = isMuted;
    if (tell.onTime) created.timeUpdateEventInterval = BETWEEN_TIMES;
    // Other sounds of the phone go on.
    created.audioMixingMode = 'mixWithOthers';
  });
  useEffect(() => follow(player, plays, isMuted), [player, plays, isMuted]);
  useEffect(() => {
    if (goTo) seek(player, goTo.at);
  }, [player, goTo]);
  useEventListener(player, 'timeUpdate', ({ currentTime: at }) => tell.onTime?.({ at, length: player.duration }));
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') tell.onError?.();
  });
  useEventListener(player, 'sourceLoad', ({ availableVideoTracks: [track] }) => {
    if (track) tell.onLoad?.(track.size);
  });
  return (
    <VideoView
      player={player}
      contentFit={fit}
      nativeControls={hasControls}
      // The other kind of surface shows through views that cover it, and lags behind a scrolling list.
      surfaceType="textureView"
      onFirstFrameRender={tell.onFrame}
      style={StyleSheet.absoluteFill}
    />
  );
}
