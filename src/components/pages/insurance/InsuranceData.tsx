/*
 * Sums up the policy and leads either to payment or to the page of extra covers. Both ways run
 * through nextPage, which checks the start of the trip, gets the plans, works out the purchase and
 * only then opens a page. Each step that fails ends the run, with a notice or through daysAreOver.
 * The same page serves before and after the covers are chosen, and `isSummaryPage` switches its
 * title, its last row and what the button does.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useWords } from '@/translations/words';
import { Answers } from './Answers';
import { coverLabel } from './addOns';
import { DataRow } from './DataRow';
import { daysAreOver } from './daysAreOver';
import { askPlans, type Cover, offerFor } from './plans';
import { atPricesOf, type CoTraveller, type TravelInfoFields } from './purchase';
import { hasBegun, tripLength, writtenDay } from './tripDays';
import { words } from './words';

export type SummaryParams = {
  info: TravelInfoFields;
  secondary: readonly CoTraveller[];
  /** Set by the page of extra covers when the buyer comes back from it. */
  isSummaryPage?: boolean;
  /**
   * May be missing, as on the first visit. The row of covers then treats it as an empty list.
   */
  protectionAdd?: readonly Cover[];
};

/** The summary of a policy, before it is paid. */
export function InsuranceData({ navigation, route }: ScreenProps<'InsuranceData'>) {
  const { info, secondary, isSummaryPage, protectionAdd } = route.params;
  const t = useWords(words);
  const { themeColor } = useEdition();
  const [isUpgrade, setUpgrade] = useState(false);
  // Starts with the answer that came along in `info`, if there is one, which can spare a second
  // request.
  const [response, setResponse] = useState(info.response);
  const { isBusy, busy } = useBusy();
  const page = usePage();

  // Reuses the stored plans only if they belong to the chosen plan: an answer for Silver is not
  // used for Gold, which is asked for anew. A failed request gives undefined and stores nothing,
  // so the next press tries again.
  const plansNow = async () => {
    if (response?.plan === info.plan) return response.plans;
    const plans = await askPlans(info.plan).catch(() => undefined);
    if (plans) setResponse({ plan: info.plan, plans });
    return plans;
  };

  const nextPage = (withCovers: boolean) =>
    busy(async () => {
      // Comes before any request, as the page may have been left open until the trip began.
      // Nothing is priced or opened in that case.
      if (hasBegun(info)) return daysAreOver(navigation);
      const plans = await plansNow();
      if (!plans) return alert('', t('noPrices'));
      const travellingDays = tripLength(info);
      // Prices are taken from the plans just obtained, with the trip's length and the chosen
      // covers. No result means there is no offer to sell, and the user stays here.
      const purchase = atPricesOf(plans, { info, secondary, travellingDays, protectionAdd });
      if (!purchase) return alert('', t('noOffer'));
      if (!withCovers) return page.open('InsurancePaymentMethod', { info: purchase });
      // A missing offer or a missing list becomes an empty array, so AddOn receives a list in each
      // case.
      const addOns = offerFor(plans, travellingDays, info.travellers)?.addOns ?? [];
      page.open('AddOn', { insuranceData: purchase, addOns });
      // Puts the answer back to no, so a buyer who returns to this page finds "Pay now" again, not
      // "Next page".
      setUpgrade(false);
    });

  // Used both as the visible title and as the label of the answers, so the two can't drift apart.
  const question = 'Do you want to upgrade?';
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text role="heading" style={[styles.title, { color: themeColor }]}>
        {isSummaryPage ? 'Transaction Summary' : 'Your Travel Insurance Data'}
      </Text>
      <DataRow title="Your Name" isCut value={info.name} />
      <DataRow title="Travel Destination" isCut value={info.country} />
      <DataRow title="People Covered" value={[info, ...secondary].map(({ name }) => name).join(',\n')} />
      <DataRow title="Travel Start" value={writtenDay(info.selectedStartDate, 'MM-DD-YYYY')} />
      <DataRow title="Travel End" value={writtenDay(info.selectedEndDate, 'MM-DD-YYYY')} />
      <DataRow title="Benefits Covered" value={info.plan} />
      {isSummaryPage ? (
        <DataRow title="Add on Insurance">
          <Pressable role="button" onPress={() => void nextPage(true)} style={styles.covers}>
            <Text style={[styles.strong, { color: themeColor }]}>{coverLabel(protectionAdd ?? [])}</Text>
          </Pressable>
        </DataRow>
      ) : (
        <DataRow title={question}>
          <Answers label={question} isYes={isUpgrade} onAnswer={setUpgrade} />
        </DataRow>
      )}
      <Button
        title={isUpgrade && !isSummaryPage ? 'Next page' : 'Pay now'}
        busy={isBusy}
        onPress={() => void nextPage(isUpgrade && !isSummaryPage)}
        style={styles.button}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: space.xl },
  title: { ...type.title, paddingBottom: space.s },
  covers: { minHeight: 44, justifyContent: 'center' },
  strong: { ...type.body, fontWeight: '700', textAlign: 'right' },
  button: { alignSelf: 'center', minWidth: 140, marginTop: space.xl },
});
