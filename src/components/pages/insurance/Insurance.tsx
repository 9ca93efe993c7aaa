/*
 * Presents travel insurance and offers two ways on, both open only to signed-in users. The button
 * below goes straight to the TravelInfo form; the link opens a window in which a plan is picked
 * and its offers are requested. A successful request closes the window and opens TravelPlans with
 * the result. Closing the window aborts a request still under way, so a late answer can't open a
 * page the user has turned away from.
 */
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { askToSignIn } from '@/components/organism/session/askToSignIn';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { GroundPage } from './GroundPage';
import { askPlans, familyOf, type PlanName } from './plans';
import { TravelPlanModal } from './TravelPlanModal';

const about =
  'Prasolo Travel Insurance memberikan perlindungan lengkap selama 24 jam penuh pada setiap perjalanan yang kamu lakukan baik perjalanan domestik maupun internasional';
/**
 * Each text is also its own React key, so no two entries may be equal.
 */
const benefits = [
  'Perlindungan Medis',
  'Bantuan Darurat di Seluruh Dunia',
  'Kecelakaan Diri',
  'Ketidaknyamanan Perjalanan',
  'Jaminan Perluasan Lainnya',
];
/**
 * Fixed text, independent of what askPlans returns. A change of prices has to be written in here
 * by hand.
 */
const premium =
  'Premi Domestik mulai dari Rp.61.200 untuk 4 hari perjalanan polis single Premi Internasional mulai dari $16,60 untuk 4 hari perjalanan polis single';

/** The page about travel insurance: what it covers, its prices, and the way to buy it. */
export function Insurance({ navigation }: ScreenProps<'Insurance'>) {
  const t = useText('Insurance');
  const { themeColor } = useEdition();
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const [isVisible, setVisible] = useState(false);
  // Holds the controller of the latest request, so that hideModal can reach a request that submit
  // started in an earlier render. It is undefined until the first request.
  const [asking, setAsking] = useState<AbortController>();
  const [plan, setPlan] = useState<PlanName>('Silver');
  const { isBusy, busy } = useBusy();
  const page = usePage();

  // Aborting a request that has already finished has no effect, so this needs no check of whether
  // one is still running.
  const hideModal = () => {
    asking?.abort();
    setVisible(false);
  };

  // Works with the plan that was selected when the button was pressed. Should the selection change
  // during the wait, the opened page still gets the plan that was asked for, matching its offers.
  const submit = () =>
    busy(async () => {
      const request = new AbortController();
      setAsking(request);
      // Any failure becomes undefined, and that includes the rejection that an abort can cause.
      // The two cases are told apart by the signal below, not by the error.
      const infoArray = await askPlans(plan, request.signal).catch(() => undefined);
      // Has to come before the test of `infoArray`. Otherwise a user who closes the window in the
      // middle of a request could be told that it failed.
      if (request.signal.aborted) return;
      // The window closes on failure too, so the notice isn't shown over it. The selected plan
      // stays in state for the next try.
      setVisible(false);
      if (!infoArray) alert('Failed');
      else page.open('TravelPlans', { infoArray, plan, type: familyOf(plan).type });
    });

  return (
    <GroundPage
      below={
        <View style={styles.below}>
          <Button
            title={t('nextPage')}
            onPress={() => (isLoggedIn ? navigation.navigate('TravelInfo', {}) : askToSignIn())}
          />
        </View>
      }
    >
      <View style={[styles.card, styles.head]}>
        <Image source={require('@/resource/fenvik/travel.png')} style={styles.picture} alt="" />
        <Text role="heading" style={[styles.name, { color: themeColor }]}>
          {t('travelInsurance')}
        </Text>
      </View>
      <View style={styles.card}>
        <Section title={t('aboutProduct')}>
          <Text style={styles.text}>{about}</Text>
        </Section>
        <Section title={t('benefitProduct')}>
          {benefits.map(benefit => (
            <View key={benefit} style={styles.benefit}>
              <Text aria-hidden style={[styles.bullet, { color: themeColor }]}>
                ⬤
              </Text>
              <Text style={styles.text}>{benefit}</Text>
            </View>
          ))}
        </Section>
        <Section title={t('premium')}>
          <Text style={styles.text}>{premium}</Text>
        </Section>
      </View>
      <Pressable role="button" onPress={() => (isLoggedIn ? setVisible(true) : askToSignIn())} style={styles.link}>
        <Text style={[styles.linkText, { color: themeColor }]}>Click for travel plan</Text>
      </Pressable>
      <TravelPlanModal
        isVisible={isVisible}
        plan={plan}
        isBusy={isBusy}
        setPlan={setPlan}
        onSubmit={() => void submit()}
        hideModal={hideModal}
      />
    </GroundPage>
  );
}

/** A section that opens and closes when its title is pressed. */
function Section({ title, children }: { title: string; children: ReactNode }) {
  // Every section keeps its own state and starts closed, so opening one leaves the others as they
  // are. The children are unmounted on closing, so any state inside them would be lost.
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.section}>
      <Pressable
        role="button"
        aria-label={title}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={styles.title}
      >
        <Text style={styles.titleText}>{title}</Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} color={color.muted} />
      </Pressable>
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

/**
 * `flexShrink` lets a long benefit wrap beside its bullet instead of running out of the row. The
 * link has a minimum height of 44 because its text alone would be a small target.
 */
const styles = StyleSheet.create({
  card: {
    paddingHorizontal: space.l,
    borderRadius: radius.l,
    backgroundColor: color.surface,
    elevation: 2,
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.08)',
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.l, paddingVertical: space.l },
  picture: { width: 60, height: 60 },
  name: { ...type.title, flex: 1 },
  section: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: color.line },
  title: { minHeight: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.m },
  titleText: { ...type.body, flex: 1, fontWeight: '600', color: color.text },
  body: { gap: space.s, paddingBottom: space.l },
  text: { ...type.body, flexShrink: 1, color: color.text },
  benefit: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  bullet: { fontSize: 8 },
  link: { minHeight: 44, alignSelf: 'center', justifyContent: 'center', paddingHorizontal: space.m },
  linkText: { ...type.body, fontWeight: '600', textDecorationLine: 'underline' },
  below: { paddingHorizontal: space.l, paddingVertical: space.m, backgroundColor: color.surface },
});
