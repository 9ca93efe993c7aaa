/*
 * Leads the user through three steps to a travel policy: destination and plan, travel days,
 * personal details. The steps edit one shared `info` object, which is kept as a draft together
 * with the number of the step. `nextPage` lets the user on only when the present step is complete,
 * and after the last one it opens a further page with the info. Prices are fetched in the
 * background when the country or plan changes and land in the same object. A later page can send
 * the user back to the days through a route param.
 */
import { Fragment, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { number } from '@/api/read';
import { HeaderButton, ScreenHeader } from '@/components/Layout/ScreenHeader';
import { BackPressHandler } from '@/components/organism/BackPressHandler';
import { drafts } from '@/components/organism/drafts/drafts';
import { useDraft } from '@/components/organism/drafts/useDraft';
import { useKept } from '@/components/organism/drafts/useKept';
import { COMPANIONS, PURCHASE } from '@/components/organism/insurance/trips';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { sceneChanged } from '@/platform/secondTaps';
import { useText } from '@/translations/useText';
import type { Country } from './countries';
import { Destination } from './Destination';
import { PersonalInfo } from './PersonalInfo';
import { failingField } from './personalFields';
import { askPlans, type PlanName, planTo } from './plans';
import { infoIn, type TravelInfoFields } from './purchase';
import { RoundButton } from './RoundButton';
import { SelectDate } from './SelectDate';
import { hasBegun, noDays, tripLength } from './tripDays';

/**
 * The step number used throughout is an index into this list, so it runs from 0 to 2. The texts
 * are also keys and must differ.
 */
const steps = ['1. Destination', '2. Travel Date', '3. Personal Info'];
/**
 * A trip of 31 days passes and one of 32 is refused. The message in `nextPage` spells the number
 * out, so the two must change together.
 */
const LONGEST_TRIP = 31;

/** The steps to a travel policy. It opens as it was left, unless the user has gone back from the first step. */
export function TravelInfo(props: ScreenProps<'TravelInfo'>) {
  // Nothing is drawn until the draft is there, because `Wizard` reads it only for its first state
  // and would ignore one that came later.
  const kept = useKept(PURCHASE);
  return kept ? <Wizard kept={kept} {...props} /> : null;
}

function Wizard({ kept, navigation, route }: ScreenProps<'TravelInfo'> & { kept: Record<string, unknown> }) {
  const t = useText('app');
  const [info, setInfo] = useState(() => infoIn(kept));
  // A kept step is forced into the range of the steps: none at all gives 0, -1 gives 0 and 7 gives
  // 2. An index outside it would show a page without a step.
  const [index, setIndex] = useState(() => Math.min(Math.max(number(kept.index) ?? 0, 0), 2));
  const [error, setError] = useState('');
  const [failures, setFailures] = useState(0);
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const hasLogo = useTrait('logoInWizard');
  // The fetched prices are left out of the draft, so old ones are not written to it.
  const { response, ...typed } = info;
  const draft = useDraft(PURCHASE, { ...typed, index });

  // Merges into the latest state and not into the `info` of this drawing. `getPlans` calls it
  // after a wait and would otherwise undo edits made meanwhile.
  const change = (fields: Partial<TravelInfoFields>) => setInfo(before => ({ ...before, ...fields }));
  // The next step has its round button in the same place, where a quick second tap would land.
  // That is why the change is announced before the step moves on.
  const showStep = (next: number) => {
    sceneChanged();
    setIndex(next);
  };

  // Never rejects for a failed request, so callers can let it run unwatched; the earlier
  // `response` then stays. The plan is stored beside its prices to show which plan they belong to.
  const getPlans = (plan: PlanName) =>
    busy(async () => {
      const plans = await askPlans(plan).catch(() => undefined);
      if (plans) change({ response: { plan, plans } });
      return plans;
    });

  // A new country also resets the plan to the one that fits it. The plan is handed to `getPlans`
  // directly, since `info.plan` still has the old value at this point.
  const setCountry = ({ name, code }: Country) => {
    const plan = planTo(name);
    change({ country: name, countryCode: code, plan });
    setError('');
    void getPlans(plan);
  };
  // The plan is taken even without a country; only the request for prices has to wait for one.
  const setPlan = (plan: PlanName) => {
    change({ plan });
    if (info.country) void getPlans(plan);
    else alert('please select country first');
  };

  // Clears the days as well as showing their step, so that the refused dates can't be sent on by a
  // second press.
  const refuseDays = (message = 'Please select journey date range') => {
    alert('Message', message);
    change(noDays);
    showStep(1);
  };

  /** Goes to the next step, if this one is complete. */
  const nextPage = () => {
    // The first step ends inside this block, so the checks below apply only to the other two.
    if (index === 0) {
      if (!info.country) return setError('Enter Country');
      // Without prices the user can still go on: the summary asks for them.
      return showStep(1);
    }
    // Runs in the third step too, because a draft may reopen there after its days have passed.
    if (!info.selectedEndDate || hasBegun(info)) return refuseDays();
    if (tripLength(info) > LONGEST_TRIP) {
      return refuseDays('Traveling days can not be more than 31. Please select journey date range again');
    }
    if (index === 1) return showStep(2);
    // Raising the count, instead of setting a flag, makes each failed press a change that the form
    // can react to.
    if (failingField(info)) {
      alert('Error', 'Please enter all the values');
      return setFailures(failures + 1);
    }
    // A single traveller has no companions to enter, so that page is skipped and the list goes on
    // empty.
    if (info.travellers === 'Single') page.open('InsuranceData', { info, secondary: [] });
    else page.open('FamilyInfo', { info });
  };

  // Must not be called in the first step, as the index would become -1; each caller checks this.
  // The true tells the back handler that the press has been dealt with.
  const previousPage = () => {
    showStep(index - 1);
    return true;
  };

  // A later page has found that the trip's first day is over.
  const daysAreOver = route.params?.daysAreOver;
  // An effect event, so the effect below depends on the param alone and doesn't run again with
  // each drawing. Clearing the param at the end lets a later page set it once more and be noticed.
  const askForDays = useEffectEvent(() => {
    change(noDays);
    showStep(1);
    navigation.setParams({ daysAreOver: undefined });
  });
  useEffect(() => {
    if (daysAreOver) askForDays();
  }, [daysAreOver]);

  // Only going back deletes the draft. A notification closes the page too, but by another action.
  const leave = useEffectEvent((action: string) => {
    // From a later step, or by another action, the drafts survive. The companions' draft goes with
    // the purchase, or the next policy would start with the people of this one.
    if (index !== 0 || !['GO_BACK', 'POP'].includes(action)) return;
    void draft.end();
    void drafts.end(COMPANIONS);
  });
  // `addListener` returns the function that removes the listener, which thereby becomes the
  // effect's cleanup. `leave` reads the current step when called, so the listener needn't be added
  // again for each step.
  useEffect(() => navigation.addListener('beforeRemove', ({ data }) => leave(data.action.type)), [navigation]);
  // A swipe would close the page from any step, so it only works in the first.
  useEffect(() => navigation.setOptions({ gestureEnabled: index === 0 }), [navigation, index]);

  return (
    <BackPressHandler onBack={() => index > 0 && previousPage()}>
      <View style={styles.page}>
        <ScreenHeader
          title={hasLogo ? undefined : ''}
          left={<HeaderButton label={t('back')} onPress={() => (index > 0 ? previousPage() : navigation.goBack())} />}
        />
        <TravelStepHeader index={index} />
        {index === 0 && (
          <Destination
            info={info}
            error={error}
            setCountry={setCountry}
            setTravellers={travellers => change({ travellers })}
            setPlan={setPlan}
          />
        )}
        {index === 1 && <SelectDate trip={info} onDateChange={change} />}
        {index === 2 && (
          <PersonalInfo
            info={info}
            failures={failures}
            onChange={fields => {
              // One edit hides all the messages until the next failed press, even those of fields
              // that still fail.
              change(fields);
              setFailures(0);
            }}
          />
        )}
        {index > 0 && <RoundButton leads="back" onPress={previousPage} />}
        <RoundButton leads="on" onPress={nextPage} />
        <ModaLoading isVisible={isBusy} desc="loading..." />
      </View>
    </BackPressHandler>
  );
}

/**
 * Shows progress only; the steps can't be pressed, so no one gets past the checks in `nextPage`
 * here.
 */
function TravelStepHeader({ index }: { index: number }) {
  const { themeColor } = useEdition();
  return (
    <View style={[styles.steps, { backgroundColor: themeColor }]}>
      {steps.map((step, place) => (
        <Fragment key={step}>
          {place > 0 && <Text style={styles.step}>{'>'}</Text>}
          <Text
            aria-current={place === index ? 'step' : undefined}
            style={[styles.step, place === index && styles.current]}
          >
            {step}
          </Text>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  steps: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: space.m, paddingBottom: space.m },
  step: { ...type.label, color: color.white },
  current: { fontWeight: '700', textDecorationLine: 'underline' },
});
