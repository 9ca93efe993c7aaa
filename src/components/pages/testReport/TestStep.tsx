/*
 * Lays out one step of a test report: header, indicator, title, content and buttons. The step's
 * definition is looked up by name and report, and settles the circle, the texts and where "next"
 * leads. The report goes on to the next page just as it was passed in, so a page must put its own
 * entries into `report` before it renders this frame.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { goBack, openPage, returnTo } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { missing, type StepName, type StepText, stepOf } from './steps';
import { TestFlowHeader, TestStepIndicator } from './TestFlowHeader';
import type { TestReport } from './testReport';

type Props = {
  name: StepName;
  /** The report, with the entries of this step. */
  report: TestReport;
  /** The step's content fills the page, and the page doesn't scroll. */
  fills?: boolean;
  /** Whether the step is complete, where the report itself doesn't tell it. */
  isDone?: boolean;
  /** Drawn between the buttons "back" and "next". */
  middle?: ReactNode;
  /** Replaces both buttons; `null` shows none. */
  buttons?: ReactNode;
  /** Called instead of opening the next step. */
  goOn?: () => void;
  /**
   * Replaces the return to `RegisterBarCode` when the header's button is pressed.
   */
  onClose?: () => void;
  children: ReactNode;
};

/** The frame of all steps of a report. */
export function TestStep({ name, report, fills = false, middle, buttons, goOn, onClose, children, ...props }: Props) {
  // `isDone` stays in `props`, so that "left out" and `false` can be told apart: only an explicit
  // `false` makes the "next" button quiet by itself.
  const t = useText('testResult');
  const { themeColor } = useEdition();
  const step = stepOf(name, report);
  const say = (said: StepText) => (typeof said === 'string' ? said : t(said.key));
  const lack = missing(step, report);
  // A step without `needs` has nothing to check, so it doesn't count as done unless the page says
  // so. `ReportTest` is done as soon as `from` is set.
  const { isDone = !!step.needs && !lack } = props;

  const proceed = () => {
    // The button can be pressed while something is missing, so that the press tells the user what
    // it is. As this comes first, a page's `goOn` runs only with the needed entries present.
    if (lack) return alert(say(lack));
    if (goOn) return goOn();
    // The next step can depend on the report: in `ReportTest`, `from: 'pdfView'` leads to
    // `DocumentPreview`. `ScanBarStep5` has no next step, so its page needs `goOn` to lead
    // anywhere.
    const next = typeof step.next === 'function' ? step.next(report) : step.next;
    if (next) openPage(next, report);
  };
  return (
    <View style={styles.page}>
      <TestFlowHeader title={t('header')} onPress={onClose ?? (() => returnTo('RegisterBarCode'))} />
      <TestStepIndicator at={step.at} isDone={isDone} />
      <Text role="heading" style={[styles.title, { color: themeColor }]}>
        {say(step.title)}
      </Text>
      {fills ? <View style={styles.content}>{children}</View> : <FormPage style={styles.form}>{children}</FormPage>}
      {buttons !== null && (
        <View style={styles.buttons}>
          {buttons ?? (
            <>
              <Button
                title={say(step.back ?? { key: 'back' })}
                look="outlined"
                onPress={goBack}
                style={styles.button}
              />
              {middle}
              <Button
                title={say(step.goOn ?? { key: 'continue' })}
                look={lack || props.isDone === false ? 'quiet' : 'filled'}
                onPress={proceed}
                style={styles.button}
              />
            </>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  title: {
    ...type.heading,
    fontWeight: '700',
    textAlign: 'center',
    paddingHorizontal: space.l,
    paddingBottom: space.m,
  },
  content: { flex: 1 },
  form: { paddingTop: space.s, paddingHorizontal: space.l },
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderTopWidth: 1,
    borderTopColor: color.line,
  },
  button: { flex: 1, paddingHorizontal: space.s },
});
