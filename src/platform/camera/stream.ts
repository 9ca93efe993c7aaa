export const askForCamera = async (wish: MediaTrackConstraints) => navigator.mediaDevices.getUserMedia({ video: wish });

export function endStream(stream?: MediaStream) {
  for (const track of stream?.getTracks() ?? []) track.stop();
}

/** Shows the browser's camera in a page until it is stopped. `isOn` fails when there is no camera. */
export function showCamera(video: HTMLVideoElement, asked: Promise<MediaStream>) {
  let stream: MediaStream | undefined;
  let hasEnded = false;
  const stop = () => {
    hasEnded = true;
    endStream(stream);
  };
  const start = async () => {
    stream = await asked;
    if (hasEnded) return stop();
    video.srcObject = stream;
    await video.play();
  };
  return { tracks: () => stream?.getVideoTracks() ?? [], stop, isOn: start(), hasEnded: () => hasEnded };
}
