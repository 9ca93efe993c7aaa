/*
 * Shows everything gathered for a report, then leads through a notice to the page that files it.
 * That page gets the report, the form for the tested person and the setter of `isSubmitted`, and
 * calls the setter with true once the report is filed. The flag then turns this same page into a
 * closed record: the pencils go, the buttons change, and back leads to the start page instead of
 * the earlier steps. The helpers below turn the report into lines of text and boxes of proof,
 * depending on where it came from.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackPressHandler } from '@/components/organism/BackPressHandler';
import { Button } from '@/components/organism/Button';
import { useForm } from '@/components/organism/forms/useForm';
import { Icon } from '@/components/organism/Icon';
import { Overlay } from '@/components/organism/Overlay';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { openPage, returnTo, type ScreenProps } from '@/navigation/go';
import { PdfDocument } from '@/platform/pdf';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { filledIn, signedInPerson } from './person';
import { TestStep } from './TestStep';
import { dayLabel, isFromElsewhere, type TestReport } from './testReport';
import { words } from './words';

/**
 * Goes back in two moves, first to the page where reports start and then on to `Report`.
 */
function toHealthReport() {
  returnTo('RegisterBarCode');
  returnTo('Report');
}

/** The summary of a report, before and after it is filed. */
export function ScanBarStep5({ route, navigation }: ScreenProps<'ScanBarStep5'>) {
  const t = useText('testResult');
  const report = route.params ?? {};
  const { customer } = report;
  // Becomes true only through `agreeClick` on the next page, so this page has to stay mounted
  // beneath it.
  const [isSubmitted, setSubmitted] = useState(false);
  const [asksConsent, setAsking] = useState(false);
  // Kept here, so that the next page's entries are still there if the user goes back in between.
  const person = useForm(signedInPerson);
  // The answer may arrive after the user has begun typing, so it is combined with the form's
  // values at that moment, not with those of the first drawing. `void` keeps the promise from
  // being returned to React, which expects a cleanup function or nothing.
  useEffect(() => void customer?.then(known => person.set(filledIn(person.values(), known))), [customer, person]);
  // A report that was filed can't be opened again by a swipe.
  useEffect(() => navigation.setOptions({ gestureEnabled: !isSubmitted }), [navigation, isSubmitted]);
  // Before filing it does nothing and returns false, leaving the step back to the usual handling.
  // Afterwards it goes to the start page itself and returns true.
  const leave = () => {
    if (isSubmitted) returnTo('RegisterBarCode');
    return isSubmitted;
  };
  // The notice is closed first, so that it isn't still open over the summary when the user comes
  // back.
  const consent = () => {
    setAsking(false);
    openPage('SubmitConfirmation', { report, person, agreeClick: setSubmitted });
  };
  return (
    <BackPressHandler onBack={leave}>
      <TestStep
        name="ScanBarStep5"
        report={report}
        isDone
        onClose={isSubmitted ? toHealthReport : undefined}
        goOn={() => setAsking(true)}
        buttons={
          isSubmitted ? (
            <>
              <Button title="Done" look="outlined" onPress={toHealthReport} style={styles.button} />
              <Button title={t('goToTest')} onPress={() => returnTo('RegisterBarCode')} style={styles.button} />
            </>
          ) : undefined
        }
      >
        <View style={styles.proofs}>
          <Proofs report={report} isOpen={!isSubmitted} />
        </View>
        {linesOf(report, t('samepleCollection')).map(line => (
          <Marked key={line} isOpen={!isSubmitted} style={styles.line}>
            <Text style={styles.text}>{line}</Text>
          </Marked>
        ))}
      </TestStep>
      <Overlay isVisible={asksConsent} label="Review" fades style={styles.notice}>
        <Text style={styles.text}>Send the collected sample to the lab as specified in the test kit instructions.</Text>
        <Text style={styles.text}>
          When a test result is available you will receive a notification to view the result in the Sentrova App.
        </Text>
        <Button title="OK" onPress={consent} />
      </Overlay>
    </BackPressHandler>
  );
}

/**
 * Gives two lines for a home test and three for a report from elsewhere. The lines serve as React
 * keys, so no two in one report may be equal. The word for the collection is passed in because a
 * plain function can't call the `useText` hook.
 */
function linesOf(report: TestReport, collected: string): string[] {
  const day = dayLabel(report.sampleDate);
  // A home test has a fixed type, so `virus`, `antibody` and `status` are read only for the other
  // kind.
  if (!isFromElsewhere(report)) return [`Test date -  ${day}`, 'Test type - Virus, nasal sample, home test'];
  const { virus, antibody, status } = report;
  return [`${collected} ${day}`, `Test type - ${virus}, ${antibody}`, `Test result - ${status}`];
}

/**
 * Shows the proofs that exist, in a fixed order: selfie, second photo, document, then typed
 * details.
 */
function Proofs({ report, isOpen }: { report: TestReport; isOpen: boolean }) {
  const w = useWords(words);
  const { faceImage, qrImage, docResult, from, idNumber, testLocation } = report;
  // A condition that doesn't hold leaves `false` in the list, which the filter removes. So
  // `idLocation` gives two rows, `noDocument` gives only the location, and any other origin gives
  // none, which also hides the box.
  const texts = [
    from === 'idLocation' && ['Test ID number', idNumber],
    (from === 'idLocation' || from === 'noDocument') && ['Test Location', testLocation],
  ].filter(row => !!row);
  return (
    <>
      {[['faceImage', faceImage] as const, ['qrImage', qrImage] as const].map(
        ([name, photo]) =>
          photo && (
            <Marked key={name} isOpen={isOpen} style={styles.proof}>
              <Picture source={{ uri: photo.uri }} alt={w(name)} contentFit="cover" style={StyleSheet.absoluteFill} />
            </Marked>
          ),
      )}
      {docResult && (
        <Marked isOpen={isOpen} style={styles.proof}>
          <PdfDocument url={docResult.uri} />
        </Marked>
      )}
      {texts.length > 0 && (
        <Marked isOpen={isOpen} style={[styles.proof, styles.texts]}>
          {texts.map(([label, value]) => (
            <View key={label}>
              <Text style={styles.label}>{label}</Text>
              <Text style={styles.text}>{value}</Text>
            </View>
          ))}
        </Marked>
      )}
    </>
  );
}

/** Shows a pencil while the report can still be changed. */
const Marked = ({ isOpen, style, children }: { isOpen: boolean; style: object; children: ReactNode }) => (
  <View style={style}>
    {children}
    {isOpen && (
      <View aria-hidden style={styles.pencil}>
        <Icon name="pencil" size={14} color={color.muted} />
      </View>
    )}
  </View>
);

/**
 * `texts` is applied after `proof` and lifts its fixed height of 200, so long details can make the
 * box grow. The right padding of `line` keeps the text clear of the pencil, which is placed
 * absolutely.
 */
const styles = StyleSheet.create({
  button: { flex: 1 },
  proofs: { flexDirection: 'row', gap: space.m },
  proof: { flex: 1, height: 200, borderRadius: radius.m, overflow: 'hidden', backgroundColor: color.ground },
  texts: { height: 'auto', minHeight: 200, justifyContent: 'center', gap: space.m, padding: space.m },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 40, paddingRight: space.xxl },
  pencil: {
    position: 'absolute',
    top: space.s,
    right: space.s,
    padding: space.xs,
    borderRadius: radius.round,
    backgroundColor: color.surface,
  },
  label: { ...type.label, color: color.muted },
  text: { ...type.body, flexShrink: 1, color: color.text },
  notice: { width: 340, gap: space.l, padding: space.xl },
});
