import SystemSlider from '@react-native-community/slider';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';

export type SliderProps = {
  /** The slider's name for screen readers. */
  label: string;
  value: number;
  /** The value with its unit, for screen readers. */
  valueText: string;
  minimum: number;
  maximum: number;
  /** Called with every whole value that the thumb passes. */
  onChange: (value: number) => void;
};

export function Slider({ label, value, valueText, minimum, maximum, onChange }: SliderProps) {
  const { themeColor } = useEdition();
  return (
    <SystemSlider
      aria-label={label}
      accessibilityValue={{ text: valueText }}
      value={value}
      minimumValue={minimum}
      maximumValue={maximum}
      step={1}
      onValueChange={onChange}
      minimumTrackTintColor={themeColor}
      maximumTrackTintColor={color.faint}
      thumbTintColor={themeColor}
      style={{ height: 40 }}
    />
  );
}
