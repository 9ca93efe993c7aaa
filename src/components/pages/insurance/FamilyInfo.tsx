/*
 * Collects the details of the people who travel with the buyer, under a read-only card of the
 * buyer's own data. FamilyInfo waits for the kept entries and then mounts Companions, which turns
 * each person into a Form object. Those forms are the shared state: the cards edit them, the draft
 * hook receives them, and the round button checks them. When the visible forms pass, their values
 * go to InsuranceData together with the untouched `info`.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { sameLabels } from '@/components/organism/Choice';
import { useFormsDraft } from '@/components/organism/drafts/useDraft';
import { useKept } from '@/components/organism/drafts/useKept';
import { type Check, Form, required } from '@/components/organism/forms/Form';
import { type FieldRow, FormFields } from '@/components/organism/forms/FormFields';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { COMPANIONS } from '@/components/organism/insurance/trips';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { sceneChanged } from '@/platform/secondTaps';
import { useWords } from '@/translations/words';
import { type CoTraveller, coTravellersIn, genders, noCoTraveller, relationships } from './purchase';
import { RoundButton } from './RoundButton';
import { writtenDay } from './tripDays';
import { words } from './words';

/**
 * Serves twice: the list starts with at least this many forms, and the cards at places 0 and 1 get
 * no remove button. A family therefore can't shrink below two companions here.
 */
const FEWEST = 2;
/**
 * Limits only the adding: with four forms the "Add Member" button disappears. The starting list is
 * not cut to this number.
 */
const MOST = 4;

/**
 * Relationship and gender have no check here. Name and id share one message, so the notice doesn't
 * tell which of the two is missing.
 */
const checks: readonly Check<CoTraveller>[] = [
  required('name', 'Enter family member details'),
  required('id', 'Enter family member details'),
];

/**
 * Stops the keyboard from correcting or capitalising names and numbers. `as const` keeps 'none' a
 * literal type, where a plain object would widen it to string.
 */
const typed = { autoCorrect: false, autoCapitalize: 'none' } as const;
/**
 * Typing the names as keys of CoTraveller makes a row for a field that doesn't exist a compile
 * error.
 */
const rows: readonly FieldRow<keyof CoTraveller>[] = [
  { name: 'relationship', label: 'Relationship', options: sameLabels(relationships) },
  { name: 'name', label: 'name:', placeholder: 'Secondary Name', ...typed },
  { name: 'gender', label: 'Gender', options: sameLabels(genders) },
  { name: 'id', label: 'id:', placeholder: 'Enter Number', ...typed },
];

/** The form for the people who travel with the buyer. */
export function FamilyInfo(props: ScreenProps<'FamilyInfo'>) {
  // Nothing is drawn until the kept entries are there. Companions reads them in a state
  // initialiser, which runs once on mount, so entries that came later would be ignored.
  const kept = useKept(COMPANIONS);
  return kept ? <Companions kept={coTravellersIn(kept.secondary)} {...props} /> : null;
}

/**
 * Pads the kept people with blanks and cuts the list to the larger of their number and FEWEST. One
 * kept person gives [person, blank]; none gives two blanks; three stay three, with no blank added.
 */
function Companions({ kept, navigation, route }: ScreenProps<'FamilyInfo'> & { kept: CoTraveller[] }) {
  const { info } = route.params;
  const isFamily = info.travellers === 'Family';
  /** All people who were ever typed in. A trip of two needs only the first. */
  const [all, setAll] = useState(() =>
    [...kept, noCoTraveller, noCoTraveller].slice(0, Math.max(kept.length, FEWEST)).map(each => new Form(each)),
  );
  // Hands over `all`, not just the visible companions, so people hidden on a trip of two remain
  // part of the draft. The `secondary` key must stay the one that FamilyInfo reads back from
  // `kept`.
  useFormsDraft(COMPANIONS, all, secondary => ({ secondary }));
  // With three people in `all`, a family sees three cards and any other kind of trip sees one. The
  // hidden two stay in state, but are neither checked nor passed on.
  const companions = isFamily ? all : all.slice(0, 1);

  // Finds the form by identity, not by its contents, so two blank or equal companions are still
  // told apart.
  const remove = (companion: Form<CoTraveller>) => {
    setAll(all.filter(each => each !== companion));
    // The next one stands there now.
    sceneChanged();
  };

  // Checks the visible companions in order and stops at the first that fails, so one notice
  // appears at a time and navigation waits until every visible form passes. The next page gets
  // plain values read at this moment, not the live Form objects.
  const nextPage = () => {
    for (const companion of companions) {
      const wrong = companion.check(checks);
      if (wrong) return alert(wrong);
    }
    navigation.navigate('InsuranceData', { info, secondary: companions.map(companion => companion.values()) });
  };

  return (
    <View style={styles.page}>
      <FormPage style={styles.form}>
        <Card title="Primary">
          {[
            ['Name', info.name],
            ['Email', info.email],
            ['Phone', info.phone],
            ['DOB', writtenDay(info.dob, 'DD-MM-YYYY')],
            ['Address', info.address],
            ['Benificery Name', info.bName],
            ['Benificery Phone', info.bPhone],
          ].map(([label, value]) => (
            <View key={label} style={styles.row}>
              <Text style={styles.label}>{label}:</Text>
              <Text style={styles.value}>{value}</Text>
            </View>
          ))}
        </Card>
        {companions.map((companion, place) => (
          <Card
            // biome-ignore lint/suspicious/noArrayIndexKey: each is known by its place alone
            key={place}
            title="Secondary"
            onRemove={place < FEWEST ? undefined : () => remove(companion)}
          >
            <FormFields form={companion} rows={rows} />
          </Card>
        ))}
        {isFamily && all.length < MOST && (
          <Button title="Add Member" look="outlined" onPress={() => setAll([...all, new Form(noCoTraveller)])} />
        )}
      </FormPage>
      <RoundButton leads="on" onPress={nextPage} />
    </View>
  );
}

/**
 * Leaving out `onRemove` is what marks a card as fixed: its bar then shows a plain chevron in
 * place of the close button.
 */
type CardProps = { title: string; onRemove?: () => void; children: ReactNode };

function Card({ title, onRemove, children }: CardProps) {
  const t = useWords(words);
  const { themeColor } = useEdition();
  return (
    <View style={styles.card}>
      <View style={[styles.bar, { backgroundColor: themeColor }]}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {onRemove ? (
          <IconButton icon="close" label={t('remove', { what: title })} color={color.white} onPress={onRemove} />
        ) : (
          <Icon name="chevron-down" color={color.white} />
        )}
      </View>
      <View style={styles.body}>{children}</View>
    </View>
  );
}

/**
 * `overflow: 'hidden'` on the card clips the coloured bar to the rounded corners. `minWidth: 0`
 * lets a long value wrap inside its row instead of pushing the row wider.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  form: { paddingBottom: 110 },
  card: { borderWidth: 1, borderColor: color.line, borderRadius: radius.m, overflow: 'hidden' },
  bar: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: space.l,
    paddingRight: space.s,
  },
  title: { ...type.body, fontWeight: '700', color: color.white },
  body: { gap: space.m, padding: space.l },
  row: { flexDirection: 'row', gap: space.s },
  label: { ...type.body, width: 130, color: color.muted },
  value: { ...type.body, flex: 1, minWidth: 0, color: color.text },
});
