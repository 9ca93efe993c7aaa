import { type ImageProps, Image as PlainImage } from 'react-native';

/** Browsers are told no `alt`, and a label twice: by the picture and by its box. So the box gets its name by hand. */
export function Image({ alt, ...props }: ImageProps) {
  if (!alt) return <PlainImage {...props} />;
  const name = (box: unknown) => {
    if (box instanceof HTMLElement) box.setAttribute('aria-label', alt);
  };
  return <PlainImage {...props} ref={name} role="img" />;
}
