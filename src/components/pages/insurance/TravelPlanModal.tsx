/*
 * Asks for a travel type and a plan in an overlay. The caller holds the plan, and the travel type
 * is derived from it, so the two can't disagree. A choice goes to the caller at once through
 * `setPlan`; Submit carries no value, because the caller already has the plan.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Choice, sameLabels } from '@/components/organism/Choice';
import { Overlay } from '@/components/organism/Overlay';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { familyOf, type PlanName, planFamilies } from './plans';

type Props = {
  isVisible: boolean;
  plan: PlanName;
  /**
   * Affects the Submit button alone: the choices still report changes while a request runs.
   */
  isBusy: boolean;
  setPlan: (plan: PlanName) => void;
  onSubmit: () => void;
  hideModal: () => void;
};

const TITLE = 'Please select travel type and plan';

/**
 * The order of the entries in `planFamilies` is the order of the travel types on screen.
 */
const families = Object.values(planFamilies);

/** Asks for which plan the prices should show. */
export function TravelPlanModal({ isVisible, plan, isBusy, setPlan, onSubmit, hideModal }: Props) {
  // Only the plans of this family are offered. Choosing another type therefore has to change the
  // plan as well, and takes the first of the new family; if no family matches, the present plan
  // stays.
  const { type: travelType, plans } = familyOf(plan);
  return (
    <Overlay isVisible={isVisible} label={TITLE} onDismiss={hideModal} fades style={styles.box}>
      <Text role="heading" style={styles.title}>
        {TITLE}
      </Text>
      <View style={styles.field}>
        <Text style={styles.label}>Travel Type</Text>
        <Choice
          label="Travel Type"
          options={sameLabels(families.map(family => family.type))}
          value={travelType}
          onChoose={chosen => setPlan(families.find(family => family.type === chosen)?.plans[0] ?? plan)}
        />
      </View>
      <View style={styles.field}>
        <Text style={styles.label}>Plan</Text>
        <Choice label="Plan" options={sameLabels<PlanName>(plans)} value={plan} onChoose={setPlan} />
      </View>
      <Button title="Submit" busy={isBusy} onPress={onSubmit} />
    </Overlay>
  );
}

const styles = StyleSheet.create({
  box: { width: 360, padding: space.xl, gap: space.l },
  title: { ...type.heading, textAlign: 'center', color: color.text },
  field: { gap: space.xs },
  label: { ...type.label, fontWeight: '600', color: color.muted },
});
