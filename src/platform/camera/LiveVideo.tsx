/*
 * Draws a video element that fills its box, cropped where the shapes differ, with the children on
 * top. The caller owns the ref and gives the element its stream. Being muted and inline lets phone
 * browsers play it without a touch or full screen.
 */
import type { ReactNode, RefObject } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  video: RefObject<HTMLVideoElement | null>;
  /** Drawn over the picture. */
  children?: ReactNode;
};

/** The space that a browser's camera fills. */
export const LiveVideo = ({ video, children }: Props) => (
  <View style={styles.space}>
    <video
      ref={video}
      muted
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
    {children}
  </View>
);

const styles = StyleSheet.create({ space: { flex: 1, overflow: 'hidden', backgroundColor: '#1c1f23' } });
