/*
 * Shows the prayer section of the settings and writes each switch or choice straight to the store,
 * so there is no save step and the rows show what is stored. The rows for convention, corrections,
 * Asr, altitude and midnight appear only while the automatic settings are off. Turning those on
 * stores the flag and then writes the fixed values from automaticPrayerTimes into the same
 * preferences that the hidden rows display. The convention and the corrections are edited on pages
 * of their own, the other three in place.
 */
import { ListRow } from '@/components/organism/ListRow';
import { prayerConventions } from '@/components/organism/prayer/prayerConventions';
import { corrections } from '@/components/organism/prayer/prayerQuery';
import { openPage } from '@/navigation/go';
import {
  setAsrCalculation,
  setAutoSettings,
  setHighAltitude,
  setMidnightMode,
  setUseCurrentLocation,
} from '@/store/preferences';
import { useAppDispatch, useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { automaticPrayerTimes } from './automaticPrayerTimes';
import { ChoiceRow, SectionTitle, SwitchRow } from './SettingsParts';

export function PrayerSettings() {
  const t = useText('notification');
  const dispatch = useAppDispatch();
  const preferences = useAppSelector(state => state.prefrences);
  const { isAutoSettings, useCurrentLocation } = preferences;

  // Turning the switch off dispatches only the flag. The rows that come back then start from the
  // values the automatic settings wrote, such as 0 for the Asr calculation and 3 for the altitude
  // method, and not from what the user had chosen earlier.
  const setAutomatic = (on: boolean) => {
    dispatch(setAutoSettings(on));
    if (on) for (const action of automaticPrayerTimes()) dispatch(action);
  };
  // A prayerMethod code that has no entry in prayerConventions leaves the convention row without a
  // subtitle.
  return (
    <>
      <SectionTitle title={t('prayerSetting')} />
      <ListRow title={t('prayerNotification')} onPress={() => openPage('PrayerSetting')} />
      <SwitchRow
        title={t('autoDetect')}
        value={useCurrentLocation}
        onChange={on => dispatch(setUseCurrentLocation(on))}
      />
      <SwitchRow title={t('automaticSetting')} value={isAutoSettings} onChange={setAutomatic} />
      {!isAutoSettings && (
        <>
          <ListRow
            title={t('prayerTimeConvention')}
            subtitle={prayerConventions.find(({ code }) => code === preferences.prayerMethod)?.name}
            onPress={() => openPage('PrayerTimeConventions')}
          />
          <ListRow
            title={t('manualCorrections')}
            subtitle={corrections.map(name => preferences[name]).join(', ')}
            onPress={() => openPage('ManualSettings')}
          />
          <ChoiceRow
            title={t('asrCalculation')}
            options={[
              { value: 0, label: 'Shafi, Maliki, Hanbali' },
              { value: 1, label: 'Hanafi' },
            ]}
            value={preferences.asrCalculation}
            onChoose={school => dispatch(setAsrCalculation(school))}
          />
          <ChoiceRow
            title={t('heightAltitudeAdjustment')}
            options={[
              { value: 1, label: t('middleoftheNight') },
              { value: 2, label: t('oneSeventh') },
              { value: 3, label: t('angleBased') },
            ]}
            value={preferences.latitudeAdjustmentMethod}
            onChoose={method => dispatch(setHighAltitude(method))}
          />
          <ChoiceRow
            title={t('midnightMode')}
            options={[
              { value: 0, label: t('stdTime') },
              { value: 1, label: t('jafariTime') },
            ]}
            value={preferences.midnightMode}
            onChoose={mode => dispatch(setMidnightMode(mode))}
          />
        </>
      )}
    </>
  );
}
