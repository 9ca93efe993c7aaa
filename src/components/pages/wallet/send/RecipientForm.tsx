import { ActivityIndicator, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { InPlace } from '@/components/organism/InPlace';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useLate } from '@/components/organism/useLate';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { underWay } from '@/components/organism/wallet/payments/underWay';
import { useEdition } from '@/config/edition';
import { color, fieldFrame, noOutline, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useIsTold } from '@/platform/notices/useIsTold';
import { useText } from '@/translations/useText';
import { useFormInSight } from '../SectionPage';
import { AmountFields } from './AmountFields';
import type { amounts } from './amountEntry';
import { RecipientHeader } from './RecipientHeader';
import { RecipientStrip, type StripProps } from './RecipientStrip';
import { RequestCard, type RequestCardProps } from './RequestCard';
import { type Recipient, recipientOf } from './recipient';
import { type FoundWallet, useRecipientForm } from './useRecipientForm';

/** The filled-in form. */
export type Filled = { recipient: Recipient; accountId: string; amount: string; note: string };

/** Runs a task under the form's cover. If it returns `true`, the form begins anew. */
export type Run = (task: () => Promise<boolean>) => void;

type Props = {
  units: keyof typeof amounts;
  /** The texts of the buttons: before the amount, and at the amount. */
  buttons: readonly [next: string, action: string];
  /** The text of a button that replaces the number field, where people are chosen only from the phone book. */
  picker?: string;
  hasNote?: boolean;
  strip: Omit<StripProps, 'onChoose' | 'onStranger'>;
  /** Looks up a person before the amount is asked for; `undefined` if that failed, and the user has been told why. */
  find: (recipient: Recipient) => Promise<FoundWallet | undefined>;
  /** The same for people in the phone book who don't use the app. */
  findStranger?: (recipient: Recipient) => Promise<FoundWallet | undefined>;
  act: (filled: Filled) => Promise<boolean>;
  /** Requests to answer, drawn between the recipient and the amount. The function gets the amount typed so far. */
  cards?: (run: Run, amount: string) => readonly (RequestCardProps & { id: string })[];
};

/** The form for sending and asking, for money and for points: a person, an amount, and a note. */
export function RecipientForm(props: Props) {
  const { units, buttons, picker, hasNote, strip, find, findStranger, act, cards } = props;
  const t = useText('viewContact');
  const { themeColor } = useEdition();
  const [entries, update] = useRecipientForm();
  const { stage, typed, recipient, accountId, amount, note, hasKeypad } = entries;
  const { isBusy, busy } = useBusy();
  const isPaying = underWay.useIsOn();
  const isTold = useIsTold();
  const isCovered = isBusy && !isPaying && !isTold;
  const isLate = useLate(isCovered);
  useFormInSight(hasKeypad);

  const run: Run = task =>
    void busy(async () => {
      if (await task()) update({ do: 'reset' });
    });
  const lookUp = (chosen: Recipient, look = find) => {
    update({ do: 'lookUp', recipient: chosen });
    run(async () => {
      const found = await look(chosen);
      if (found) update({ do: 'found', recipient: chosen, found });
      return false;
    });
  };
  const choose = (chosen: Recipient) => update({ do: 'choose', recipient: chosen });

  const field = picker ? (
    <Pressable role="button" onPress={() => openPage('AddFavourite', { confirm: choose })} style={styles.field}>
      <Text style={styles.placeholder}>{picker}</Text>
      <Icon name="chevron-down" color={color.muted} />
    </Pressable>
  ) : (
    <View style={styles.entry}>
      <TextInput
        value={typed}
        onChangeText={text => update({ do: 'typeNumber', text })}
        aria-label={t('enterPhoneNumber')}
        placeholder={t('enterPhoneNumber')}
        placeholderTextColor={color.muted}
        keyboardType="phone-pad"
        style={[styles.field, styles.text, styles.number]}
      />
      <Button title={buttons[0]} disabled={!typed} onPress={() => lookUp(recipientOf(typed))} />
    </View>
  );

  const isLast = stage === 'amount';
  return (
    <View style={styles.card}>
      {!recipient || stage === 'addRecipient' ? (
        <View style={styles.inset}>{field}</View>
      ) : (
        <RecipientHeader
          recipient={recipient}
          button={buttons[isLast ? 1 : 0]}
          onPress={() => (isLast ? run(() => act({ recipient, accountId, amount, note })) : lookUp(recipient))}
          onBack={() => update({ do: 'reset' })}
        />
      )}
      {isLast ? (
        <>
          {/* The cards make room for the keypad while the user types an amount. */}
          {!hasKeypad && cards && (
            <InPlace
              items={cards(run, amount)}
              keyOf={({ id }) => id}
              isBusy={isBusy}
              row={({ id: _, ...card }) => <RequestCard {...card} />}
            />
          )}
          <AmountFields entries={entries} update={update} units={units} hasNote={hasNote} />
        </>
      ) : (
        <RecipientStrip
          {...strip}
          onChoose={choose}
          onStranger={findStranger && (stranger => lookUp(stranger, findStranger))}
        />
      )}
      {isCovered && (
        <View aria-busy style={[styles.cover, isLate && styles.veil]}>
          {isLate && <ActivityIndicator size="large" color={themeColor} />}
        </View>
      )}
      <PaymentCover isPaying={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.m, paddingVertical: space.l, backgroundColor: color.surface },
  inset: { gap: space.s, paddingHorizontal: space.l },
  entry: { flexDirection: 'row', gap: space.s },
  field: { ...fieldFrame, justifyContent: 'space-between' },
  text: { ...type.body, color: color.text, ...noOutline },
  number: { flex: 1, minWidth: 0 },
  placeholder: { ...type.body, color: color.muted },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  veil: { backgroundColor: 'rgba(255, 255, 255, 0.7)' },
});
