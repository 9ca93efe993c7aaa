/*
 * Turns a typed phone number into tiles of credit and hands the pressed one on for confirmation.
 * The text in the field is cleaned and checked first, and only an accepted number reaches the
 * state from which offers are asked. The reply comes back either as tiles or as a text that
 * explains why there are none, and the screen then shows a spinner, a problem or the tiles, never
 * two of them together. Nothing is paid here: a press opens ConfirmPayment with a request body
 * that was already built together with the tile.
 */
import { useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { useReply } from '@/components/organism/loading/useReply';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { type BillDetail, billsIn, inquire, requestFor } from '@/components/organism/wallet/payments/bills';
import { grouped } from '@/components/organism/wallet/rupiah';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { kFormatter } from './billLines';
import { isTooShort, numberIn, operatorOf } from './operators';
import { words } from './words';

/** The amount on a tile: the first digits in the operator's description. */
const nominalOf = ({ body: [line = ''] }: BillDetail) => /\d+/.exec(line)?.[0];

/**
 * The number with its operator and the operator's offers. They are kept together, so that nothing can be bought for
 * another number than the one in the field.
 */
async function offerFor(number: string, signal: AbortSignal) {
  const operator = operatorOf(number);
  // Undefined means that nothing was asked, which the screen keeps apart from a reply with an
  // empty text. For 85712345678 the prefix becomes 0857, so the inquiry goes out with the code
  // 9900007.
  if (isTooShort(number) || !operator) return undefined;
  const inquiry = await inquire('credit', { billerId: operator.code, account: number, signal });
  // The text may be empty. The screen tests it against undefined, so even an empty one counts as a
  // refusal and gets a message of its own.
  if (inquiry.is === 'refused') return { text: inquiry.text, tiles: [] };
  const details = billsIn(inquiry.reply);
  // One offer without a digit in its first line withdraws the whole list, because its tile would
  // have no title. The empty text makes the screen say that no credit is on offer.
  if (!details.every(nominalOf)) return { text: '', tiles: [] };
  // Each tile holds its finished request, made from the same reply, detail and number as its title
  // and price. A first line that starts with 12500 gives the title 12.5k.
  const tiles = details.map(detail => ({
    title: kFormatter(Number(nominalOf(detail))),
    price: grouped(detail.totalamount),
    tax: detail.adminfee,
    reqBody: requestFor('credit', { reply: inquiry.reply, detail, billerId: operator.code, account: number }),
  }));
  return { tiles };
}

/** Buys phone credit for any number. The operator's offers show while the number is typed. */
export function BuyPrepaid() {
  const t = useText('wallHomeScreen');
  const app = useText('app');
  const own = useWords(words);
  const { themeColor } = useEdition();
  const [number, setNumber] = useState('');
  /** A picked number that belongs to no operator; it isn't put into the field. */
  const [strange, setStrange] = useState('');
  const { data, isLoading, reload } = useReply(signal => offerFor(number, signal), number);

  // An inquiry is good for one purchase, so each later visit asks again.
  const hasCome = useRef(false);
  // The first visit only sets the flag, since useReply has its own first load. A ref keeps the
  // flag between renderings without causing one.
  useOnVisit(() => {
    if (hasCome.current) reload();
    hasCome.current = true;
  });

  const change = (typed: string) => {
    const next = numberIn(typed);
    // A short number counts as known, or nobody could type past the first digit. From the ninth
    // digit on an operator must be found: 62857123456 has the prefix 0628, which belongs to none.
    const isKnown = isTooShort(next) || operatorOf(next) !== undefined;
    // An unknown number leaves the state alone, so the field and the loaded offers still belong to
    // the number accepted before.
    if (isKnown) setNumber(next);
    setStrange(isKnown ? '' : next);
  };

  // Three cases: no text means no refusal, an empty text gets the general message, and any other
  // text is shown as it came.
  const refusal = data?.text !== undefined ? data.text || own('noCredit') : '';
  // The strange number goes first, because it is newer than whatever was loaded. During loading an
  // earlier refusal is held back, so it can't be taken for the answer to the present number.
  const problem = strange ? own('noOperator', { number: strange }) : isLoading ? '' : refusal;
  // With one to eight digits the spinner already turns, although no inquiry has gone out yet. An
  // empty field shows none.
  const isWaiting = !problem && number !== '' && (isLoading || isTooShort(number));
  return (
    <FormPage style={styles.page}>
      <TextField
        label={t('phoneNumber')}
        placeholder=" 81234567890"
        value={number}
        onChangeText={change}
        keyboardType="phone-pad"
        autoCorrect={false}
        error={problem}
        left={<Text style={styles.country}>62 </Text>}
      />
      {isWaiting && <ActivityIndicator size="large" color={themeColor} style={styles.spinner} />}
      {!strange && problem !== '' && <Button title={app('tryAgain')} look="outlined" onPress={reload} />}
      {!isWaiting && !problem && (
        <View style={styles.tiles}>
          {data?.tiles.map(({ title, ...order }) => (
            <Pressable
              key={`${title} ${order.price}`}
              role="button"
              onPress={() => openPage('ConfirmPayment', { ...order, phoneNumber: number })}
              style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
            >
              <Text style={styles.title}>{title}</Text>
              <Text style={styles.price}>Harga Rp {order.price}</Text>
            </Pressable>
          ))}
        </View>
      )}
    </FormPage>
  );
}

/**
 * Two tiles share a row: each starts at 46% and grows into what the gap leaves. The maximum of
 * 48.5% keeps a single last tile from filling the whole row.
 */
const styles = StyleSheet.create({
  page: { paddingHorizontal: space.l },
  country: { ...type.body, color: color.muted },
  spinner: { marginTop: space.xl },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m },
  tile: {
    flexBasis: '46%',
    flexGrow: 1,
    maxWidth: '48.5%',
    gap: space.xs,
    padding: space.l,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
    backgroundColor: color.surface,
  },
  pressed: { backgroundColor: color.ground },
  title: { fontSize: 24, lineHeight: 30, fontWeight: '700', color: color.text },
  price: { ...type.label, color: color.danger },
});
