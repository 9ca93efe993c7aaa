/*
 * Shows one filed result: its main values, pictures, attached document, outcome and the doctor's
 * details. The result arrives as a page parameter without a known shape, so its fields are read by
 * name through one small helper that yields text. Most parts appear only if their text isn't
 * empty, while the selfie and the doctor's lines are drawn regardless. The document is previewed
 * here and opens in a page of its own when pressed.
 */
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { at, text } from '@/api/read';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type, untouchable } from '@/config/theme';
import { openPage, type ScreenProps, usePage } from '@/navigation/go';
import { PdfDocument } from '@/platform/pdf';
import { testDay } from './Results';
import { TestFlowHeader } from './TestFlowHeader';

/**
 * The picture fields hold bare base64, without a prefix, so the data URI is built here. The type
 * is fixed as JPEG for every picture.
 */
const photo = (content: string) => ({ uri: `data:image/jpeg;base64,${content}` });

/** One result in full. */
export function TestDetails({ route }: ScreenProps<'TestDetails'>) {
  const page = usePage();
  const { item } = route.params;
  // Reads one field of this result as text. The checks below compare with the empty string, so
  // they count on a field without content coming back as one.
  const of = (field: string) => text(at(item, field));
  const day = testDay(item, 'YYYY.MM.DD');
  const outcome = of('testKitImageUploadResult');
  // Drops an empty name, so a result with only a virus test shows one line in the panel. The names
  // are also the React keys there.
  const tests = [of('virusTests'), of('antiBodyTests')].filter(Boolean);
  // Rows with an empty value are filtered out, so a result without `cardid` has no "ID" row. "Test
  // Time" is the exception: a single space is truthy and passes the filter, which keeps the row
  // even when the day can't be read. The labels are the React keys and must differ.
  const lines = [
    ['Test Strip Barcode', of('barcodeId')],
    ['ID', of('cardid')],
    ['Test Time', day || ' '],
    ['Virus', of('virusTests')],
    ['Antibody', of('antiBodyTests')],
    ['Test Result', outcome],
  ].filter(([, value]) => value);
  // The picture of the document goes first, and the kit's picture is used only if that is empty.
  // With neither, the result is an empty string and the "Health Code" box is left out.
  const proof = of('testDocumentImage') || of('testKitImage');
  // The same value feeds the small preview and the full viewer, so both show the same document.
  const document = of('testDocument');
  return (
    <View style={styles.page}>
      <TestFlowHeader title="Test Details" onPress={() => page.close()} />
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <View style={styles.box}>
          {lines.map(([label, value]) => (
            <Text key={label} style={styles.text}>{`${label} : ${value}`}</Text>
          ))}
        </View>
        <View style={styles.pictures}>
          <Shown caption="Self Image">
            <Picture source={photo(of('userImage'))} alt="" contentFit="cover" style={styles.picture} />
          </Shown>
          {proof !== '' && (
            <Shown caption="Health Code">
              <Picture source={photo(proof)} alt="" contentFit="cover" style={styles.picture} />
            </Shown>
          )}
          {document !== '' && (
            <Shown caption="Uploaded Document">
              <Pressable
                role="button"
                aria-label="Uploaded Document"
                onPress={() => openPage('PdfViewerScreen', { url: document })}
                style={styles.picture}
              >
                <View {...untouchable} style={styles.preview}>
                  <PdfDocument url={document} />
                </View>
              </Pressable>
            </Shown>
          )}
        </View>
        {of('description') !== '' && <Text style={styles.text}>{of('description')}</Text>}
        {outcome !== '' && (
          <View style={styles.panel}>
            <Text role="heading" style={styles.heading}>
              Test Result
            </Text>
            <View style={[styles.box, styles.row]}>
              <View style={styles.column}>
                {tests.map(test => (
                  <Text key={test} style={styles.text}>
                    {test}
                  </Text>
                ))}
              </View>
              <Text style={[styles.text, styles.outcome]}>{outcome}</Text>
            </View>
          </View>
        )}
        {of('remark') !== '' && <Text style={styles.text}>{of('remark')}</Text>}
        <View style={styles.doctor}>
          {[
            `Doctor Name:${of('doctorName')}`,
            `License:${of('license')}`,
            `Doctor Signature : ${of('doctorSignature')}`,
            `Date : ${day}`,
          ].map(line => (
            <Text key={line} style={[styles.text, styles.half]}>
              {line}
            </Text>
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * Puts the caption below its content. The pictures on this page have an empty `alt`, so the
 * caption is the only text that names them.
 */
const Shown = ({ caption, children }: { caption: string; children: ReactNode }) => (
  <View style={styles.shown}>
    {children}
    <Text style={styles.caption}>{caption}</Text>
  </View>
);

/**
 * `preview` fills the 150 by 150 box and lets touches pass, so a tap on the PDF reaches the button
 * around it instead of scrolling the document. With `half`, the doctor's four lines wrap into two
 * columns.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { gap: space.l, padding: space.l, width: '100%', maxWidth: 520, alignSelf: 'center' },
  box: { gap: space.s, padding: space.l, borderWidth: 1, borderColor: color.line, borderRadius: radius.m },
  row: { flexDirection: 'row', alignItems: 'center' },
  column: { flex: 1, gap: space.s },
  outcome: { fontWeight: '700' },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m },
  shown: { gap: space.xs },
  picture: { width: 150, height: 150, borderRadius: radius.m, overflow: 'hidden', backgroundColor: color.ground },
  preview: { flex: 1, pointerEvents: 'none' },
  caption: { ...type.label, color: color.muted, textAlign: 'center' },
  panel: { gap: space.s },
  heading: { ...type.heading, color: color.text },
  text: { ...type.body, color: color.text },
  doctor: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.s },
  half: { width: '50%', paddingRight: space.s },
});
