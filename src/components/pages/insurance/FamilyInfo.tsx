import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Choice, sameLabels } from '@/components/organism/Choice';
import { useDraft } from '@/components/organism/drafts/useDraft';
import { useKept } from '@/components/organism/drafts/useKept';
import { Marked } from '@/components/organism/forms/Marked';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { COMPANIONS } from '@/components/organism/insurance/trips';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useWords } from '@/translations/words';
import { writtenDay } from './days';
import { type CoTraveller, coTravellersIn, genders, noCoTraveller, relationships } from './purchase';
import { RoundButton } from './RoundButton';
import { words } from './words';

const FEWEST = 2;
const MOST = 4;

const isBlank = ({ name, id }: CoTraveller) => !name.trim() || !id.trim();

/** Who travels with the buyer. */
export function FamilyInfo(props: ScreenProps<'FamilyInfo'>) {
  const kept = useKept(COMPANIONS);
  return kept ? <Companions kept={coTravellersIn(kept.secondary)} {...props} /> : null;
}

function Companions({ kept, navigation, route }: ScreenProps<'FamilyInfo'> & { kept: CoTraveller[] }) {
  const { info } = route.params;
  const isFamily = info.travellers === 'Family';
  /** All who were ever typed in; two people need only the first. */
  const [all, setAll] = useState(() => [...kept, noCoTraveller, noCoTraveller].slice(0, Math.max(kept.length, FEWEST)));
  const [failures, setFailures] = useState(0);
  useDraft(COMPANIONS, { secondary: all });
  const secondary = isFamily ? all : all.slice(0, 1);

  const nextPage = () => {
    if (!secondary.some(isBlank)) return navigation.navigate('InsuranceData', { info, secondary });
    alert('Enter family member details');
    setFailures(failures + 1);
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
        {secondary.map((traveller, place) => (
          <Secondary
            // biome-ignore lint/suspicious/noArrayIndexKey: each is known by its place alone
            key={place}
            traveller={traveller}
            mark={secondary.findIndex(isBlank) === place ? failures : 0}
            onChange={change => setAll(all.map((each, at) => (at === place ? { ...each, ...change } : each)))}
            onRemove={place < FEWEST ? undefined : () => setAll(all.filter((_, at) => at !== place))}
          />
        ))}
        {isFamily && all.length < MOST && (
          <Button title="Add Member" look="outlined" onPress={() => setAll([...all, noCoTraveller])} />
        )}
      </FormPage>
      <RoundButton leads="on" onPress={nextPage} />
    </View>
  );
}

type SecondaryProps = {
  traveller: CoTraveller;
  mark: number;
  onChange: (change: Partial<CoTraveller>) => void;
  onRemove?: () => void;
};

function Secondary({ traveller, mark, onChange, onRemove }: SecondaryProps) {
  return (
    <Marked mark={mark}>
      <Card title="Secondary" onRemove={onRemove}>
        <Choice
          label="Relationship"
          placeholder="Relationship"
          options={sameLabels(relationships)}
          value={traveller.relationship}
          onChoose={relationship => onChange({ relationship })}
        />
        <TextField
          label="name:"
          placeholder="Secondary Name"
          value={traveller.name}
          onChangeText={name => onChange({ name })}
          error={mark > 0 && !traveller.name.trim()}
          autoCorrect={false}
          autoCapitalize="none"
        />
        <Choice
          label="Gender"
          placeholder="Gender"
          options={sameLabels(genders)}
          value={traveller.gender}
          onChoose={gender => onChange({ gender })}
        />
        <TextField
          label="id:"
          placeholder="Enter Number"
          value={traveller.id}
          onChangeText={id => onChange({ id })}
          error={mark > 0 && !traveller.id.trim()}
          autoCorrect={false}
          autoCapitalize="none"
        />
      </Card>
    </Marked>
  );
}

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
