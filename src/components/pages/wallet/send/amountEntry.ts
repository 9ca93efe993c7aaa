import type { ImageSourcePropType } from 'react-native';
import { grouped } from '@/components/organism/wallet/rupiah';

/** The rules for typing an amount on the keypad, and for showing it. */
export type Amounts = {
  /** Accepts every beginning of a valid amount. A key that would break it changes nothing. */
  valid: RegExp;
  hasPoint: boolean;
  shown: (amount: string) => string;
  logo: ImageSourcePropType;
};

export const amounts = {
  /** Whole rupiah only. The shown points stand between the thousands, so no point can be typed. */
  rupiah: {
    valid: /^[1-9]\d{0,11}$/,
    hasPoint: false,
    shown: grouped,
    logo: require('@/resource/icons/ovra.png'),
  },
  /** Points can have decimals. */
  points: {
    valid: /^(0|[1-9]\d{0,8})?(\.\d*)?$/,
    hasPoint: true,
    shown: String,
    logo: require('@/resource/icons/coins.png'),
  },
} satisfies Record<string, Amounts>;

/** The amount after a key. A digit replaces a single 0. */
export const withKey = (amount: string, key: string, { valid }: Amounts) =>
  [amount + key, amount === '0' ? key : amount].find(next => valid.test(next)) ?? amount;
