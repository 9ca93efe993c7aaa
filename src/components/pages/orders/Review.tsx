/*
 * Collects up to five stars and a comment for a product and sends them, starting from a former
 * review if the route brings one. The entries live in state, and `review` is rebuilt from them on
 * each render: it is both what `submit` sends and what a late answer is compared with. Either way
 * a success ends in `leave`.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { isSame } from '@/api/once/same';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { refusalText } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Image } from '@/components/organism/Image';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { openMarket } from '@/components/organism/market/openMarket';
import type { OrderItem } from '@/components/organism/orders/order';
import { sendReview } from '@/components/organism/orders/sendReview';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { reach, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

export type ReviewParams = {
  orderId: string;
  /** The item whose product is reviewed. */
  product: OrderItem;
  /** The user's former review. */
  comment?: string;
  /**
   * When missing it counts as 0, which leaves all five stars unchecked.
   */
  ratings?: number;
  /** Set where the user returns after the review; otherwise the market opens. */
  fromScreen?: 'historyDetails';
  /**
   * Called just before the page closes, and only if `fromScreen` is set; on the way to the market
   * it is skipped.
   */
  getOrderDetails?: () => void;
};

/**
 * Compared with `length`, which counts UTF-16 units, so one emoji can use up two or more of the
 * 150.
 */
const LONGEST = 150;

/** A review of a bought product, with stars and a comment. It replaces the user's former one. */
export function Review({ route }: ScreenProps<'Review'>) {
  const page = usePage();
  const { orderId, product, fromScreen, getOrderDetails } = route.params;
  const t = useText('MarketPlaceHome');
  const w = useWords(words);
  const { themeColor } = useEdition();
  // The route's values only seed the state, so later renders do not overwrite what the user has
  // entered.
  const [stars, setStars] = useState(route.params.ratings ?? 0);
  const [comment, setComment] = useState(route.params.comment ?? '');
  const [isTooLong, setTooLong] = useState(false);
  const { isBusy, busy } = useBusy();

  // A text of 150 is kept; one of 151 sets the error and leaves `comment` as it was. A long paste
  // is therefore refused whole, not cut. The next change that fits removes the error.
  const write = (typed: string) => {
    setTooLong(typed.length > LONGEST);
    if (typed.length <= LONGEST) setComment(typed);
  };

  const review = { orderId, productId: product.productId, stars, comment };
  function leave() {
    if (fromScreen !== 'historyDetails') return page.finish(openMarket);
    getOrderDetails?.();
    page.close();
  }
  // An answer for other stars or another text than those now entered is ignored, so edits made
  // since sending are not lost by leaving.
  useArrivedLate(sendReview, said => isSame(said, review) && leave());

  async function submit() {
    // Only 0 stars together with an empty comment is turned away; 4 stars without a text, or a
    // text with 0 stars, goes through.
    if (!stars && !comment) return alert(t('error'), t('reviewCondtion'));
    const end = await sendReview(review);
    if (end.is === 'refused') return alert(t('error'), refusalText(end, t('errorMsg')));
    // Neither refused nor done: the form stays filled, and the listener above can still leave the
    // page when the answer arrives.
    if (end.is !== 'done') return;
    await alert(t('success'), t('successMsg'));
    leave();
  }

  return (
    <FormPage>
      <Text role="heading" style={[styles.title, { color: themeColor }]}>
        {t('submitReviewText')}
      </Text>
      <View role="radiogroup" style={styles.stars}>
        {[1, 2, 3, 4, 5].map(n => (
          <Pressable
            key={n}
            role="radio"
            aria-label={w('star', { n })}
            aria-checked={n === stars}
            onPress={() => setStars(n)}
            style={styles.press}
          >
            <Image
              source={n <= stars ? require('@/resource/icons/star.png') : require('@/resource/icons/favourite.png')}
              style={styles.star}
            />
          </Pressable>
        ))}
      </View>
      <TextField
        label={t('enterComment')}
        value={comment}
        onChangeText={write}
        error={isTooLong && t('commentLengthError')}
        multiline
        autoCorrect={false}
        autoCapitalize="none"
      />
      <Button title={t('submit')} onPress={() => void busy(submit)} />
      <ModaLoading isVisible={isBusy} desc={t('loading')} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  title: { ...type.heading, fontWeight: '700', textAlign: 'center' },
  stars: { flexDirection: 'row', justifyContent: 'center', gap: space.m },
  press: reach(7),
  star: { width: 30, height: 30 },
});
