import { pageInFront } from '@/navigation/go';
import { type PickedFile, pickDocument } from '@/platform/documents';
import { alert } from '@/platform/notices';
import { dropPhoto } from '@/platform/photos';
import { wordOf } from '@/translations/words';
import { words } from './words';

const PDF = 'application/pdf';

/**
 * A document that the user has chosen and confirmed. `left`: they chose none; `declined`: they didn't confirm it, or it
 * failed.
 */
export async function pickPdf(): Promise<PickedFile | 'left' | 'declined'> {
  const page = pageInFront();
  try {
    const picked = await pickDocument([PDF]);
    if (!picked) return 'left';
    // The type is set here, since some phones don't know the type of the file.
    if (await page.ask({ text: `${picked.name} is selected`, yes: 'YES', no: 'NO' }, { waits: true }))
      return { ...picked, type: PDF };
    void dropPhoto(picked.uri);
  } catch {
    alert(wordOf(words, 'brokenDocument'));
  }
  return 'declined';
}
