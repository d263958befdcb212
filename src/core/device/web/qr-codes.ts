import decodeQrCode from 'qr/decode.js';
import { Observable, filter, map, switchMap, timer } from 'rxjs';

/** In ms. On an old phone reading a picture takes a part of it. */
const INTERVAL = 150;

/** Shows the camera in the element and tells the text of each code in it. Few browsers read codes by themselves. */
export function readQrCodes(video: HTMLVideoElement): Observable<string> {
  return openCamera().pipe(
    switchMap(camera => {
      video.srcObject = camera;
      const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true });
      return timer(0, INTERVAL).pipe(map(() => context && readCode(video, context)));
    }),
    filter(Boolean),
  );
}

/** The browser may ask for permission first. */
function openCamera(): Observable<MediaStream> {
  return new Observable<MediaStream>(subscriber => {
    const opening = navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
    opening.then(
      camera => subscriber.next(camera),
      (error: unknown) => subscriber.error(error),
    );
    // A scan may end before its camera is on.
    return () =>
      void opening.then(
        camera => camera.getTracks().forEach(track => track.stop()),
        () => undefined,
      );
  });
}

function readCode(video: HTMLVideoElement, context: CanvasRenderingContext2D): string | null {
  const { videoWidth: width, videoHeight: height } = video;
  if (!width) return null;
  Object.assign(context.canvas, { width, height });
  context.drawImage(video, 0, 0);
  try {
    return decodeQrCode(context.getImageData(0, 0, width, height));
  } catch {
    // It throws when there is no code in the picture.
    return null;
  }
}
