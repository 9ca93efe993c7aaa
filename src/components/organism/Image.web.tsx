import { type ImageProps, Image as PlainImage } from 'react-native';

/**
 * In browsers the package sets no `alt`, and a label twice: on the picture and on its box. So the box's name is set
 * here.
 */
export function Image({ alt, ...props }: ImageProps) {
  if (!alt) return <PlainImage {...props} />;
  const name = (box: unknown) => {
    if (box instanceof HTMLElement) box.setAttribute('aria-label', alt);
  };
  return <PlainImage {...props} ref={name} role="img" />;
}
