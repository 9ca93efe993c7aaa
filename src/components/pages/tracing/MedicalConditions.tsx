/*
 * Lets the user mark medical conditions and hands the choice back to the page that opened this
 * one. Nothing is sent from here: onData receives the list, and that page decides when to save it.
 */
import { Button } from '@/components/organism/Button';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { conditions, noCondition } from './healthRecord';
import { MarkList, useMarks } from './MarkList';

export function MedicalConditions({ route }: ScreenProps<'MedicalConditions'>) {
  const page = usePage();
  const { medicalConditions, onData } = route.params;
  const { marked: all, mark } = useMarks('conditions', medicalConditions);
  // If "none" was marked here but never sent, and the stored record has conditions, the conditions count.
  const marked = all.length > 1 ? all.filter(entry => entry !== noCondition) : all;
  // "None" and real conditions exclude each other. With A and B marked, pressing B leaves A, and
  // pressing "none" leaves only "none". Pressing "none" again keeps it.
  const press = (entry: string) => {
    if (entry === noCondition) return mark([noCondition]);
    const others = marked.filter(each => each !== entry && each !== noCondition);
    mark(marked.includes(entry) ? others : [...others, entry]);
  };
  const done = () => {
    // Filtering the full list gives the entries in list order, whatever the order of the presses.
    const chosen = conditions.filter(entry => marked.includes(entry));
    if (!chosen.length) return alert('', 'Please select atleast one option');
    onData(chosen);
    page.close();
  };
  return (
    <MarkList entries={conditions} marked={marked} onPress={press}>
      <Button title="Done" onPress={done} />
    </MarkList>
  );
}
