/*
 * Plays a film in a `video` element. The address is the key of `Film`, so a new one gets a fresh
 * element, and the old one is cleaned up. `useStage` decides when the film may play, and an effect
 * passes that on to the element.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStage } from '../stage';
import type { VideoProps } from './film';

export type { VideoProps } from './film';

/** Plays a film in the box that `style` gives it. */
export const Video = (props: VideoProps) => <Film key={props.source} {...props} />;

/** Uses the browser's own element: the package's player doesn't report when the browser refuses to play. */
function Film({ source, poster, isPlaying, isMuted = false, fit = 'contain', goTo, style, ...film }: VideoProps) {
  const plays = useStage(isPlaying);
  const video = useRef<HTMLVideoElement>(null);

  // An effect event, so that the effect below depends on `plays` alone and still calls the latest
  // `onSilenced`.
  const play = useEffectEvent(async (element: HTMLVideoElement) => {
    try {
      await element.play();
    } catch (error) {
      // Other errors end here, such as the one that a pause causes while the film is starting. If
      // the film is muted already, a second try would change nothing.
      if (!(error instanceof DOMException && error.name === 'NotAllowedError') || element.muted) return;
      element.muted = true;
      film.onSilenced?.();
      await element.play().catch(() => {});
    }
  });
  useEffect(() => {
    if (plays && video.current) void play(video.current);
    else video.current?.pause();
  }, [plays]);
  useEffect(() => {
    if (goTo && video.current) video.current.currentTime = goTo.at;
  }, [goTo]);

  useEffect(() => {
    // Kept for the cleanup, since React has emptied the ref by then.
    const element = video.current;
    return () => {
      // Without this the browser keeps the loaded data, and goes on loading.
      element?.removeAttribute('src');
      // Removing the address isn't enough: `load` makes the element let go of the film.
      element?.load();
    };
  }, []);

  return (
    <View style={[styles.box, style]}>
      <video
        ref={video}
        src={source}
        poster={poster}
        muted={isMuted}
        loop={film.repeats}
        controls={film.hasControls}
        playsInline
        preload="none"
        onLoadedMetadata={({ currentTarget: { videoWidth: width, videoHeight: height } }) =>
          film.onLoad?.({ width, height })
        }
        onTimeUpdate={({ currentTarget: { currentTime: at, duration: length } }) => film.onTime?.({ at, length })}
        onError={film.onError}
        style={{ position: 'absolute', width: '100%', height: '100%', objectFit: fit }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
