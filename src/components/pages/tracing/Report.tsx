/*
 * Shows the user's health record as a form and saves the changes. The record is loaded on mount
 * and kept in stored, while edits collect separately in changed, and what the form shows is the
 * two laid over blank values. Symptoms and medical conditions are chosen on pages of their own
 * that answer through callbacks: symptoms arrive already saved and go into stored, conditions
 * arrive unsaved and go into changed. Done merges both layers and sends the result.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { call } from '@/api/call';
import { refusalText } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Choice } from '@/components/organism/Choice';
import { FieldLabel } from '@/components/organism/FieldLabel';
import { Icon, type IconName } from '@/components/organism/Icon';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { openPage, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { ageGroups, blankRecord, type HealthRecord, loadRecord, type Status, saveStatus, sexes } from './healthRecord';
import { Logo } from './TracingPage';

/**
 * The text is both value and label, so the record holds exactly the words the user sees.
 */
const optionsOf = (texts: readonly string[]) => texts.map(text => ({ value: text, label: text }));

/** The user's health report. Fields that aren't touched keep their stored value. */
export function Report() {
  const page = usePage();
  const t = useText('sentrovaInfo');
  const { themeColor } = useEdition();
  const { isBusy, busy } = useBusy();
  const [isLoading, setLoading] = useState(true);
  // Stays undefined if loading fails, which tells save to try again before it sends anything.
  const [stored, setStored] = useState<HealthRecord>();
  // Holds only the fields touched here, so an untouched field can't replace a stored one.
  const [changed, setChanged] = useState<Partial<Status>>({});
  // Only for highlighting the rows on this page. Opening the symptoms page takes isWell back.
  const [pressed, setPressed] = useState({ isWell: false, isUntested: false });
  // Later layers win. If the stored age is one group and the user picks another, the picked one
  // shows; with neither, the blank record's value does.
  const shown = { ...blankRecord, ...stored, ...changed };
  const change = (fields: Partial<Status>) => setChanged({ ...changed, ...fields });

  // The first call runs on its own: its answer isn't used and its failure is swallowed. A failed
  // loadRecord ends like a missing record, so the form still opens, with blank values and a
  // message.
  const load = useEffectEvent(async () => {
    void call('social.myReport').catch(() => undefined);
    const found = await loadRecord().catch(() => undefined);
    setStored(found);
    setLoading(false);
    if (!found) alert('', t('failed'), undefined, { page: page.key });
  });
  // Runs once per mount. void drops the promise, because an effect may return only a cleanup
  // function or nothing.
  useEffect(() => void load(), []);

  const save = async () => {
    // Without the stored record, the form's first values would overwrite it.
    const before = stored ?? (await loadRecord());
    if (!before) return alert(t('error'), t('failedToSave'));
    // Keeps a record that was loaded just now, so another attempt after a refusal needn't load it
    // again.
    setStored(before);
    // Builds on the loaded record and not on shown, so blank values never get into what is sent.
    const status = { ...before, ...changed };
    // Checks the merged status, so conditions that were stored earlier are enough and needn't be
    // chosen again.
    if (!status.medicalConditons.length) return alert('', 'Please select medical conditions');
    const end = await saveStatus(status);
    if (end.is === 'refused') return alert(t('error'), refusalText(end, t('failedToSave')));
    // An end that is neither refused nor done stops here without a message from this page. The
    // form stays open and keeps its changes.
    if (end.is !== 'done') return;
    await alert(t('success'), t('savedData'));
    page.close();
  };

  // This return must stay below all hooks, since React needs the same hooks in the same order at
  // each render.
  if (isLoading) {
    return (
      <View style={styles.waiting}>
        <Text style={styles.text}>Please wait...</Text>
        <ActivityIndicator size="large" color={themeColor} />
      </View>
    );
  }
  const reportSymptoms = () => {
    setPressed({ ...pressed, isWell: false });
    openPage('ReportSymptoms', {
      symptoms: shown.symptoms,
      // If no record was loaded, stored stays undefined. A record with symptoms alone would look
      // complete to save, which would then skip loading the rest.
      onSent: symptoms => setStored(before => before && { ...before, symptoms }),
    });
  };
  return (
    <>
      <FormPage>
        <View style={styles.head}>
          <Logo isSmall />
          <Text style={styles.note}>
            Blockchain protectes your privacy and anoymity SIM or mobile number is never used for tracking
          </Text>
        </View>
        <Title icon="stethoscope" text="Your Current Status" />
        <Card>
          <Row
            title="Do not have symptoms"
            isChosen={pressed.isWell}
            onPress={() => setPressed({ ...pressed, isWell: true })}
          />
          <Row title="Report symptoms" onPress={reportSymptoms} />
        </Card>
        <Card>
          <Row
            title="Have not been tested"
            isChosen={pressed.isUntested}
            onPress={() => setPressed({ ...pressed, isUntested: true })}
          />
          <Row title="Report test results" onPress={() => openPage('RegisterBarCode')} />
        </Card>
        <Title icon="account" text="Your Information" />
        <Text style={styles.note}>
          This information is used only by Sentrova to helo assess your personal risk level, It is aninymous and never
          shared.
        </Text>
        <View style={styles.pickers}>
          <View style={styles.picker}>
            <FieldLabel label="Age Range" />
            <Choice
              label="Age Range"
              options={optionsOf(ageGroups)}
              value={shown.age}
              onChoose={age => change({ age })}
            />
          </View>
          <View style={styles.picker}>
            <FieldLabel label="Sex At Birth" />
            <Choice
              label="Sex At Birth"
              options={optionsOf(sexes)}
              value={shown.gender}
              onChoose={gender => change({ gender })}
            />
          </View>
        </View>
        <Card>
          <Row
            title="Underlying medical conditions"
            onPress={() =>
              openPage('MedicalConditions', {
                medicalConditions: shown.medicalConditons,
                // The other page calls this later, so it builds on the state at that time.
                // Spreading the changed of this render could drop newer edits.
                onData: medicalConditons => setChanged(before => ({ ...before, medicalConditons })),
              })
            }
          />
        </Card>
        <TextField
          label="Enter your zip code"
          placeholder="Enter your zip code"
          inputMode="numeric"
          returnKeyType="done"
          value={shown.zipCode}
          onChangeText={zipCode => change({ zipCode })}
        />
        <Button title="Done" onPress={() => void busy(save)} />
      </FormPage>
      <ModaLoading isVisible={isBusy} desc="loading..." />
    </>
  );
}

const Title = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.title}>
    <Icon name={icon} />
    <Text role="heading" style={styles.heading}>
      {text}
    </Text>
  </View>
);

const Card = ({ children }: { children: React.ReactNode }) => <View style={styles.card}>{children}</View>;

/** A row that can be chosen, or that opens a page. */
function Row({ title, isChosen, onPress }: { title: string; isChosen?: boolean; onPress: () => void }) {
  // isChosen has three cases. Left out, the row opens a page and shows a chevron; false or true
  // make it a choice without a chevron, and true fills it with the edition's colour.
  const { themeColor } = useEdition();
  return (
    <Pressable
      role="button"
      aria-pressed={isChosen}
      onPress={onPress}
      style={[styles.row, isChosen && { backgroundColor: themeColor }]}
    >
      <Text style={[styles.text, isChosen && styles.chosen]}>{title}</Text>
      {isChosen === undefined && <Icon name="chevron-right" color={color.faint} />}
    </Pressable>
  );
}

/**
 * The card's overflow: 'hidden' cuts the filled background of a chosen row to the rounded corners.
 */
const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  note: { ...type.label, flexShrink: 1, color: color.muted },
  title: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  heading: { ...type.heading, color: color.text },
  card: { borderWidth: 1, borderColor: color.line, borderRadius: radius.m, overflow: 'hidden' },
  row: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.l,
  },
  text: { ...type.body, color: color.text },
  chosen: { color: color.white, fontWeight: '600' },
  pickers: { flexDirection: 'row', gap: space.m },
  picker: { flex: 1, gap: space.xs },
});
