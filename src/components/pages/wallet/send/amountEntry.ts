import type { ImageSourcePropType } from 'react-native';
import { grouped } from '@/components/organism/wallet/rupiah';

/** How an amount is typed on the keypad, and shown. */
export type Amounts = {
  /** Amounts on their way to a valid one; a key that leads elsewhere changes nothing. */
  valid: RegExp;
  hasPoint: boolean;
  shown: (amount: string) => string;
  logo: ImageSourcePropType;
};

export const amounts = {
  /** Whole ones. The point stands between the thousands, so nobody can type it. */
  rupiah: {
    valid: /^[1-9]\d{0,11}$/,
    hasPoint: false,
    shown: grouped,
    logo: require('@/resource/icons/ovra.png'),
  },
  /** Points can be parted. */
  points: {
    valid: /^(0|[1-9]\d{0,8})?(\.\d*)?$/,
    hasPoint: true,
    shown: String,
    logo: require('@/resource/icons/coins.png'),
  },
} satisfies Record<string, Amounts>;

/** A lone 0 gives way to the digit behind it. */
export const withKey = (amount: string, key: string, { valid }: Amounts) =>
  [amount + key, amount === '0' ? key : amount].find(next => valid.test(next)) ?? amount;
