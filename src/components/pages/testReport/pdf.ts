import { type PickedFile, pickDocument } from '@/platform/documents';
import { alert } from '@/platform/notices';
import { dropPhoto } from '@/platform/photos';

const PDF = 'application/pdf';

const agreesTo = ({ name }: PickedFile) =>
  new Promise<boolean>(answer =>
    alert(
      '',
      `${name} is selected`,
      [
        { text: 'NO', style: 'cancel', onPress: () => answer(false) },
        { text: 'YES', onPress: () => answer(true) },
      ],
      { cancelable: false },
    ),
  );

/** A document that the user chose and confirmed. `left`: they chose none; `declined`: not this one, or it failed. */
export async function pickPdf(): Promise<PickedFile | 'left' | 'declined'> {
  try {
    const picked = await pickDocument([PDF]);
    if (!picked) return 'left';
    // Some phones don't know what kind of file they hand over.
    if (await agreesTo(picked)) return { ...picked, type: PDF };
    void dropPhoto(picked.uri);
  } catch {
    // The picker has told the user what it could.
  }
  return 'declined';
}
