import { useEdition } from '@/config/edition';
import type { SliderProps } from './Slider';

/** The browser's own slider: it follows the finger, the arrow keys and a screen reader alike. */
export function Slider({ label, value, valueText, minimum, maximum, onChange }: SliderProps) {
  const { themeColor } = useEdition();
  return (
    <input
      type="range"
      aria-label={label}
      aria-valuetext={valueText}
      value={value}
      min={minimum}
      max={maximum}
      step={1}
      onChange={event => onChange(event.currentTarget.valueAsNumber)}
      style={{ width: '100%', height: 40, margin: 0, accentColor: themeColor, touchAction: 'pan-y' }}
    />
  );
}
