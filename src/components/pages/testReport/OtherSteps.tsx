/*
 * Holds the steps for reporting a test that was done elsewhere: its type, its result, the proof, a
 * preview of the document, and the place. Each step keeps its own entries in state and adds them
 * to the parameters it was opened with, and TestStep receives the sum as the report. An entry
 * therefore reaches a later step only if it is passed along. A chosen PDF is held through
 * useOwnFile, both where it is first picked and where it is changed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { sameLabels } from '@/components/organism/Choice';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import type { PickedFile } from '@/platform/documents';
import { alert } from '@/platform/notices';
import { PdfDocument } from '@/platform/pdf';
import { useWords } from '@/translations/words';
import { useOwnFile } from './ownFile';
import { pickPdf } from './pdf';
import { RadioOptions } from './RadioOptions';
import { TestStep } from './TestStep';
import { words } from './words';

const virusTests = sameLabels([
  'Nasal swab at Medical Facility or Lab',
  'Saliva sample Collected at Home and sent to Lab',
  'Nasal Swab Collected at Home and sent to Lab',
]);
const antibodyTests = sameLabels([
  'Detects antibodies indicating  probable exposure to the virus',
  'Blood sample Collected at Medical Facility or Lab',
  'Blood sample Collected and Result read at Home',
]);
const results = sameLabels(['Positive', 'Negative']);

/**
 * The two groups are independent, so a report can name a virus test, an antibody test or both.
 * Empty choices are filtered out before joining, so an antibody test alone shows without a leading
 * comma.
 */
export function OtherTestResultStep2({ route }: ScreenProps<'OtherTestResultStep2'>) {
  const [virus, setVirus] = useState<string>();
  const [antibody, setAntibody] = useState<string>();
  return (
    <TestStep name="OtherTestResultStep2" report={{ ...route.params, virus, antibody }}>
      <Text style={styles.text}>{`Test type : ${[virus, antibody].filter(Boolean).join(', ')}`}</Text>
      <View style={styles.section}>
        <Text style={styles.heading}>Virus Tests</Text>
        <Text style={styles.note}>Detect presence of the virus</Text>
        <RadioOptions label="Virus Tests" options={virusTests} value={virus} onChoose={setVirus} areCards />
      </View>
      <View style={styles.section}>
        <Text style={styles.heading}>Antibody Tests</Text>
        <Text style={styles.note}>{'Detects antibodies indicating\nProbable exposure of the  virus'}</Text>
        <RadioOptions label="Antibody Tests" options={antibodyTests} value={antibody} onChoose={setAntibody} areCards />
      </View>
    </TestStep>
  );
}

/**
 * Until a choice is made, the status is undefined in the report and the line above the options
 * ends after the colon.
 */
export function OtherTestStep3({ route }: ScreenProps<'OtherTestStep3'>) {
  const [status, setStatus] = useState<string>();
  return (
    <TestStep name="OtherTestStep3" report={{ ...route.params, status }}>
      <Text style={styles.text}>{`Test result : ${status ?? ''}`}</Text>
      <RadioOptions label="Test result" options={results} value={status} onChoose={setStatus} />
    </TestStep>
  );
}

/**
 * The values go into the report as "from", and code below compares "pdfView" and "noDocument" by
 * their text, so a renamed value must change there too.
 */
const proofs = [
  { value: 'photo', label: 'Take a photo of test result document' },
  { value: 'pdfView', label: 'Upload Test Result Document' },
  { value: 'idLocation', label: 'Enter Test ID and Location' },
  { value: 'noDocument', label: "I Don't Have Documentation" },
];

/** The step that asks how the result can be proved. */
export function ReportTest({ route }: ScreenProps<'ReportTest'>) {
  const [from, setFrom] = useState<string>();
  const [document, setDocument] = useOwnFile<PickedFile>();
  const { busy } = useBusy();

  // Leaving the picker with "left" also clears the choice, so no option stays marked without a
  // file. After "declined" the choice stays, and the button to go on opens the picker again.
  const pick = () =>
    busy(async () => {
      const picked = await pickPdf();
      if (picked === 'left') setFrom(undefined);
      else if (picked !== 'declined') setDocument(picked);
    });
  // Choosing the upload opens the picker at once, even if a document was picked before. The other
  // choices only mark themselves.
  const choose = (proof: string) => {
    setFrom(proof);
    if (proof === 'pdfView') void pick();
  };
  // A document picked earlier stays in state when another proof is chosen, but this keeps it out
  // of what the step adds to the report.
  const isUpload = from === 'pdfView';
  return (
    <TestStep
      name="ReportTest"
      report={{ ...route.params, from, ...(isUpload && { docResult: document }) }}
      // Without a document there is nothing to preview, so it is chosen first.
      goOn={isUpload && !document ? () => void pick() : undefined}
    >
      <RadioOptions label="Test documentation" options={proofs} value={from} onChoose={choose} />
    </TestStep>
  );
}

/**
 * The step counts as done only once the PDF has loaded. With no document or a broken one, going on
 * brings a message instead.
 */
export function DocumentPreview({ route }: ScreenProps<'DocumentPreview'>) {
  const w = useWords(words);
  const [changed, setChanged] = useOwnFile<PickedFile>();
  const [seen, setSeen] = useState<{ uri: string; isBroken: boolean }>();
  const { busy } = useBusy();
  // A file changed here takes precedence over the one the page was opened with, in the preview and
  // in the report.
  const docResult = changed ?? route.params?.docResult;
  const uri = docResult?.uri ?? '';
  // A result counts only for the file it was made for. After a change from a broken file to
  // another, the old result no longer matches, so the message goes and the new file gets its own
  // try.
  const state = seen?.uri === uri ? seen : undefined;

  const change = () =>
    busy(async () => {
      const picked = await pickPdf();
      // The picker's other outcomes are texts such as "left", and they keep the current document.
      if (typeof picked === 'object') setChanged(picked);
    });
  return (
    <TestStep
      name="DocumentPreview"
      report={{ ...route.params, docResult }}
      fills
      isDone={state?.isBroken === false}
      goOn={!docResult || state?.isBroken ? () => alert(w('brokenDocument')) : undefined}
      middle={<Button title="Change" look="outlined" onPress={() => void change()} />}
    >
      {state?.isBroken && <Text style={[styles.text, styles.broken]}>{w('brokenDocument')}</Text>}
      {uri !== '' && !state?.isBroken && (
        <PdfDocument
          key={uri}
          url={uri}
          onLoad={() => setSeen({ uri, isBroken: false })}
          onError={() => setSeen({ uri, isBroken: true })}
        />
      )}
    </TestStep>
  );
}

/**
 * Without documentation there is no ID to ask for, so that field is hidden and the report carries
 * an empty ID. The ID is kept as text, so zeros at its start remain.
 */
export function OtherTestLocation({ route }: ScreenProps<'OtherTestLocation'>) {
  const [idNumber, setId] = useState('');
  const [testLocation, setLocation] = useState('');
  return (
    <TestStep name="OtherTestLocation" report={{ ...route.params, idNumber, testLocation }}>
      {route.params?.from !== 'noDocument' && (
        <TextField
          label="Test ID number"
          placeholder="Enter ID number"
          inputMode="numeric"
          maxLength={20}
          value={idNumber}
          onChangeText={setId}
        />
      )}
      <TextField
        label="Test location"
        placeholder="Enter location"
        maxLength={70}
        hint="(e.g hospital, health clinic, doctor, laboratory and address)"
        value={testLocation}
        onChangeText={setLocation}
      />
    </TestStep>
  );
}

const styles = StyleSheet.create({
  section: { gap: space.s },
  heading: { ...type.heading, color: color.text },
  text: { ...type.body, color: color.text },
  broken: { textAlign: 'center', padding: space.xl },
  note: { ...type.label, color: color.muted },
});
