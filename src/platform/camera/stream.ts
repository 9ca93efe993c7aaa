/** Shows the browser's camera in a page until it is stopped. `isOn` fails when there is none to be had. */
export function openCamera(video: HTMLVideoElement, wish: MediaTrackConstraints) {
  let stream: MediaStream | undefined;
  let hasEnded = false;
  const tracks = () => stream?.getVideoTracks() ?? [];
  const stop = () => {
    hasEnded = true;
    for (const track of tracks()) track.stop();
  };
  const start = async () => {
    stream = await navigator.mediaDevices.getUserMedia({ video: wish });
    if (hasEnded) return stop();
    video.srcObject = stream;
    await video.play();
  };
  return { tracks, stop, isOn: start(), hasEnded: () => hasEnded };
}
