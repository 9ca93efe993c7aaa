/*
 * Lets the user fill in an insurance claim, attach documents and send it. EClaimForm waits for the
 * kept draft and then mounts ClaimForm, whose form holds the entries, the files and two flags.
 * Submitting checks the form, marks the claim as on its way, sends it with fileClaim and then acts
 * on one of three ends: done, refused or unclear. A claim with an unclear end stays in the draft,
 * so that it can be sent again. The draft ends when a claim has arrived or when the user goes back
 * with nothing under way.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { at, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { addressToShow, type DraftFile, dropFile, takeFile } from '@/components/organism/drafts/files';
import { useFormDraft } from '@/components/organism/drafts/useDraft';
import { useKept } from '@/components/organism/drafts/useKept';
import { CheckField } from '@/components/organism/forms/CheckField';
import { type Check, required } from '@/components/organism/forms/Form';
import { FormField } from '@/components/organism/forms/FormField';
import { useEntry, useForm } from '@/components/organism/forms/useForm';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { type PickedFile, pickDocument } from '@/platform/documents';
import { alert } from '@/platform/notices';
import { sceneChanged } from '@/platform/secondTaps';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { saveChecklist } from './checklist';
import { CLAIM_DRAFT, type ClaimTexts, claimIn, fileClaim } from './fileClaim';
import { words } from './words';

/**
 * Checked in addFile, before a file is taken into the draft.
 */
const MOST_FILES = 4;
/**
 * A name of 16 characters is shown as its first 15 and three dots. Screen readers and the viewer
 * get the full name.
 */
const LONGEST_NAME = 15;
/** In ms: open dialogs get this time to close before the picker covers them. */
const BEFORE_PICKER = 1000;

/**
 * Serves as a filter for the picker and, in showFile, to choose the viewer.
 */
const PDF = 'application/pdf';

/**
 * The values of the form, which are also what startOf reads back from the draft. A new field has
 * to be restored there too.
 */
type Claim = ClaimTexts & {
  claminFile: readonly DraftFile[];
  isSelected: boolean;
  /** Whether the claim was sent, and may still arrive. */
  isOnItsWay: boolean;
};

/**
 * The tick in isSelected isn't checked here, because the button stays disabled without it.
 */
const checks: readonly Check<Claim>[] = [
  required('number', 'Please enter number'),
  required('name', 'Please enter name'),
  required('handPhoneNumber', 'Please enter handphone number'),
  required('handPhonename', 'Please enter name'),
  { field: 'claminFile', text: 'Please select files', fails: ({ claminFile }) => !claminFile.length },
];

/**
 * as const keeps the names as literal types, so that they fit the field names of Claim. Two
 * entries share the label "Nama" and differ by name, which is also the key in the list.
 */
const fields = [
  { name: 'number', label: 'Nomor Polis' },
  { name: 'name', label: 'Nama' },
  { name: 'handPhoneNumber', label: 'Handphone Number', keyboardType: 'phone-pad' },
  { name: 'handPhonename', label: 'Nama' },
] as const;

/**
 * What was kept has no known shape, so claimIn picks out the texts and files. The flags count only
 * if they are exactly true; a missing one, as in an empty draft, becomes false.
 */
const startOf = (kept: Record<string, unknown>): Claim => {
  const { files, ...texts } = claimIn(kept);
  return {
    ...texts,
    claminFile: files,
    isSelected: kept.isSelected === true,
    isOnItsWay: kept.isOnItsWay === true,
  };
};

/** The form for a claim. It opens with the entries that were there when the phone ended the app. */
export function EClaimForm(props: ScreenProps<'EClaimForm'>) {
  const kept = useKept(CLAIM_DRAFT);
  /** After a claim has arrived, the form begins anew. */
  const [count, setCount] = useState(0);
  // ClaimForm takes its first values from the draft, so it must not mount before the draft has
  // been read.
  if (!kept) return null;
  // The new key throws away the old form with all its state. From then on the form starts from an
  // empty object, as kept was read before the claim was sent and may still hold its entries.
  return <ClaimForm key={count} kept={count ? {} : kept} onFiled={() => setCount(count + 1)} {...props} />;
}

type Props = ScreenProps<'EClaimForm'> & { kept: Record<string, unknown>; onFiled: () => void };

function ClaimForm({ kept, onFiled, navigation }: Props) {
  const t = useText('Insurance');
  const say = useWords(words);
  const { themeColor } = useEdition();
  const form = useForm(() => startOf(kept));
  // The list as of this render. Code that runs after an await reads form.values() instead.
  const claminFile = useEntry(form, 'claminFile').value;
  const isSelected = useEntry(form, 'isSelected').value;
  const isOnItsWay = useEntry(form, 'isOnItsWay').value;
  const { busyWith, busy } = useBusy();
  const page = usePage();
  const draft = useFormDraft(CLAIM_DRAFT, form);

  // The order matters: the draft is ended first, because onFiled mounts a new form that keeps its
  // entries under the same CLAIM_DRAFT.
  const succeed = async (policyNumber: string) => {
    await draft.end();
    onFiled();
    // Sending can take a while, and the user may be on another page by then. A notice tells them
    // the result without taking them away from there.
    if (!page.isInFront()) return alert('', say('claimArrived', { policyNumber }));
    page.open('EClaimSuccessPage', { isClaimInsurance: true, policyNumber, noBackIcon: true });
  };

  const submit = () =>
    busy(async () => {
      const problem = form.check(checks);
      if (problem) return alert('', problem);
      // Taken before the wait, so what is sent is what was just checked.
      const claim = claimIn(form.values());
      // Set before sending, not after: if the app ends in between, the draft still says that the
      // claim may have arrived.
      form.put('isOnItsWay', true);
      const end = await fileClaim(claim);
      // Falls back to the number that the user typed if the reply has none.
      if (end.is === 'done') return succeed(text(at(end.reply, 'policyNumber')) || claim.number);
      // A refusal clears the mark, while an unclear end keeps it. The latter needs no alert, as
      // the text above the button then offers to send again.
      form.put('isOnItsWay', end.is === 'unclear');
      if (end.is === 'refused') alert('Failed', end.text || 'Something went wrong');
    }, 'claim');

  // A claim that may still arrive can be sent again, so its documents are kept.
  const leave = useEffectEvent((action: string) => {
    // Other actions, such as a reset of the navigation, leave the draft in place. Being an effect
    // event, this sees the current form without the listener having to be added again.
    if (!form.values().isOnItsWay && ['GO_BACK', 'POP'].includes(action)) void draft.end();
  });
  // addListener returns the function that removes the listener, which the effect hands on as its
  // cleanup.
  useEffect(() => navigation.addListener('beforeRemove', ({ data }) => leave(data.action.type)), [navigation]);

  const addFile = async (file: PickedFile) => {
    if (claminFile.length >= MOST_FILES) return alert('You can add upto 4 files');
    const taken = await takeFile(CLAIM_DRAFT, file).catch(() => undefined);
    // Reads the list afresh, since a file may have been added or removed while this one was being
    // taken. Using claminFile here would undo that change.
    if (taken) form.put('claminFile', [...form.values().claminFile, taken]);
    else alert('', say('fileLost'));
  };

  const chooseFile = () =>
    busy(async () => {
      // The wait is part of the busy task "picker", so it is covered by it just like the picker
      // itself.
      await new Promise(resolve => setTimeout(resolve, BEFORE_PICKER));
      // After a failure the notice is shown and file is undefined, so the next line ends the task.
      const file = await pickDocument([PDF, 'image/*']).catch(() => void alert('', say('fileLost')));
      if (!file) return;
      // The file joins the claim only after a yes; a no leaves the list as it was.
      const isMeant = await page.ask({ text: `${file.name} is selected`, yes: 'YES', no: 'NO' }, { waits: true });
      if (isMeant) void addFile(file);
    }, 'picker');

  // A kept file may no longer have an address, which ends in a notice. What isn't a PDF goes to
  // the image viewer, as the picker asks for PDFs and images alone.
  const showFile = async (file: DraftFile) => {
    const address = await addressToShow(file);
    if (!address) alert('', say('fileLost'));
    else if (file.type === PDF) page.open('PdfViewerScreen', { url: address });
    else page.open('ImageViewer', { image: address, name: file.name });
  };

  const removeFile = (file: DraftFile) => {
    // Leaves the form before the file itself is dropped, so the list doesn't point to a file that
    // is gone.
    form.set({ claminFile: claminFile.filter(each => each !== file) });
    // The files below move up, so a second tap at the same place would meet the button of another
    // file.
    sceneChanged();
    void dropFile(file);
  };

  const openChecklist = () => {
    const url = settings.links.claimChecklist ?? '';
    // The viewer gets its download action from here, bound to the same address that it shows.
    navigation.navigate('PdfViewerScreen', { url, from: 'eClaim', downloadFile: () => void saveChecklist(url) });
  };

  // The area for files has two forms: a large button while there are none, and the list with a
  // small upload button after that. The offer to send again is hidden while a claim is being sent,
  // when isOnItsWay is already true but nothing is unclear yet.
  return (
    <View style={styles.page}>
      <FormPage>
        <Text role="heading" style={[styles.title, { color: themeColor }]}>
          {t('insuranceTravel')}
        </Text>
        <Text style={styles.heading}>Data Pollis</Text>
        {fields.map(field => (
          <FormField key={field.name} form={form} {...field} autoCorrect={false} autoCapitalize="none" />
        ))}
        <Pressable role="button" onPress={openChecklist} style={styles.checklist}>
          <Icon name="clipboard-check-outline" color={themeColor} />
          <Text style={[styles.text, { color: themeColor }]}>CheckList Dokumen Klaim</Text>
        </Pressable>
        {claminFile.length === 0 ? (
          <View style={styles.files}>
            <Text style={styles.text}>Upload Dokumen Klaim</Text>
            <Pressable role="button" onPress={() => void chooseFile()} style={styles.browser}>
              <Text style={styles.text}>Browser</Text>
            </Pressable>
          </View>
        ) : (
          <View style={styles.files}>
            <Text style={[styles.bar, { backgroundColor: themeColor }]}>Uploaded Documents</Text>
            {claminFile.map(file => (
              <View key={file.kept} style={styles.file}>
                <Pressable
                  role="button"
                  aria-label={file.name}
                  onPress={() => void showFile(file)}
                  style={styles.fileName}
                >
                  <Text style={styles.fileText}>
                    {file.name.length > LONGEST_NAME ? `${file.name.slice(0, LONGEST_NAME)}...` : file.name}
                  </Text>
                </Pressable>
                <IconButton
                  icon="close"
                  color={color.white}
                  label={say('remove', { what: file.name })}
                  onPress={() => removeFile(file)}
                />
              </View>
            ))}
            <IconButton
              icon="file-upload-outline"
              size={32}
              label="Upload Dokumen Klaim"
              color={themeColor}
              onPress={() => void chooseFile()}
              style={styles.more}
            />
          </View>
        )}
        <CheckField form={form} name="isSelected" label="Data yang Anda Ajukan Telah Lengkap?">
          <Text style={styles.text}>Data yang Anda Ajukan Telah Lengkap?</Text>
        </CheckField>
      </FormPage>
      <View style={styles.below}>
        {isOnItsWay && !busyWith.includes('claim') && <Text style={styles.text}>{say('sendAgain')}</Text>}
        <Button title={t('claimButton')} disabled={!isSelected} onPress={() => void submit()} />
      </View>
      <ModaLoading isVisible={busyWith.includes('claim')} desc="loading..." />
    </View>
  );
}

/**
 * The part named below lies outside FormPage, next to it in the column, so the button keeps its
 * own place under the form. fileName fills its row up to the close button, which makes the whole
 * name area open the file.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  title: type.title,
  heading: { ...type.heading, color: color.text },
  text: { ...type.body, color: color.text },
  checklist: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space.s },
  files: { gap: space.s },
  browser: {
    minHeight: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.m,
    backgroundColor: color.line,
  },
  bar: { ...type.body, padding: space.m, fontWeight: '700', borderRadius: radius.s, color: color.white },
  file: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.s,
    backgroundColor: color.muted,
  },
  fileName: { flex: 1, minHeight: 48, justifyContent: 'center', paddingHorizontal: space.m },
  fileText: { ...type.body, fontWeight: '700', color: color.white },
  more: { alignSelf: 'center' },
  below: { paddingHorizontal: space.l, paddingVertical: space.m, gap: space.s },
});
