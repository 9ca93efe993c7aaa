import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { Avatar } from '@/components/organism/chat/Avatar';
import { Icon, type IconName } from '@/components/organism/Icon';
import { InPlace } from '@/components/organism/InPlace';
import { SnapStrip } from '@/components/organism/SnapStrip';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import type { Recipient } from './recipient';

export type StripProps = {
  people: readonly Recipient[];
  /** The user names of people whose requests weren't read yet. */
  unread?: ReadonlySet<string>;
  /** Offers bank accounts too. */
  hasBank?: boolean;
  /** The people who ask for money are being loaded. */
  isLoading?: boolean;
  onChoose: (recipient: Recipient) => void;
  /** Called with people of the phone book who don't use the app. */
  onStranger?: (recipient: Recipient) => void;
};

/** People to whom the user often sends money, side by side, and ways to choose others. */
export function RecipientStrip({ people, unread, hasBank, isLoading, onChoose, onStranger }: StripProps) {
  const common = useText('common');
  const { dotColor } = useEdition();
  const userType = useAppSelector(state => state.userData.userType);

  const openBank = () => {
    if (userType === 'N') alert('Upgrade akun Anda untuk mewikmati fasilitas premium.');
    if (userType === 'P') openPage('BankTransferScreen');
  };
  const addPerson = () => openPage('AddFavourite', { sendMoneyToNumber: onStranger ?? null });

  const tiles = [
    ...people.map(person => ({
      key: person.username,
      label: person.name,
      press: () => onChoose(person),
      picture: (
        <>
          <Avatar uri={userAvatar(person.username)} size={SIZE} />
          {unread?.has(person.username) && (
            <View role="img" aria-label="•" style={[styles.dot, { backgroundColor: dotColor }]} />
          )}
        </>
      ),
    })),
    { key: '+', label: common('addFavourites'), press: addPerson, picture: <Outlined icon="plus" /> },
    ...(hasBank ? [{ key: 'Bank', label: 'Bank', press: openBank, picture: <Outlined icon="bank-outline" /> }] : []),
  ];
  return (
    <SnapStrip keyboardShouldPersistTaps="handled" contentContainerStyle={styles.strip}>
      <InPlace
        items={tiles}
        keyOf={({ key }) => key}
        isLoading={isLoading}
        row={({ label, press, picture }) => (
          <Tile label={label} onPress={press}>
            {picture}
          </Tile>
        )}
      />
    </SnapStrip>
  );
}

const Tile = ({ label, onPress, children }: { label: string; onPress: () => void; children: ReactNode }) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.tile}>
    <View>{children}</View>
    <Text style={styles.label} numberOfLines={2}>
      {label}
    </Text>
  </Pressable>
);

function Outlined({ icon }: { icon: IconName }) {
  const { themeColor } = useEdition();
  return (
    <View style={[styles.outlined, { borderColor: themeColor }]}>
      <Icon name={icon} color={themeColor} />
    </View>
  );
}

const SIZE = 52;

const styles = StyleSheet.create({
  strip: { gap: space.s, paddingHorizontal: space.m },
  tile: { width: 72, alignItems: 'center', gap: space.xs },
  label: { ...type.small, color: color.text, textAlign: 'center' },
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 12,
    height: 12,
    borderRadius: 6,
    borderWidth: 2,
    borderColor: color.surface,
  },
  outlined: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
