/*
 * Loads one native ad for the given unit and draws it as a card. Until an ad has arrived nothing
 * is drawn, and a failed load is reported to the parent through onFailed.
 */
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import {
  NativeAdView,
  NativeAsset,
  NativeAssetType,
  NativeMediaView,
  useNativeAd,
} from 'react-native-google-mobile-ads';
import { color, space, type } from '@/config/theme';
import { useSystemWords } from '@/platform/locale/words';
import { Text } from '../Text';
import type { NativeAdProps } from './index';

/** One advertisement. Its parts stand in the ad service's own views, which count when they are seen and pressed. */
export function LoadedAd({ unit, onFailed }: NativeAdProps) {
  const words = useSystemWords();
  const { nativeAd, status } = useNativeAd({ adUnitId: unit });
  // No-fill means that the request was answered but there was no ad to give. For the parent it
  // comes to the same as an error.
  const failed = status === 'error' || status === 'no-fill';

  // Reported from an effect, since the parent may set its own state on hearing it, which React
  // doesn't allow while this component renders. The effect runs again when onFailed changes, so a
  // parent that passes a new function on each render hears of the same failure again.
  useEffect(() => {
    if (failed) onFailed();
  }, [failed, onFailed]);

  // Covers loading and failure alike. It has to stay below the hooks, which React needs to run in
  // the same order on every render.
  if (!nativeAd) return null;
  // The ad's first image, or else its icon. With neither, the picture's whole asset view is left
  // out of the row.
  const picture = nativeAd.images?.[0] ?? nativeAd.icon;
  return (
    <NativeAdView nativeAd={nativeAd} style={styles.card}>
      <View style={styles.row}>
        {picture && (
          <NativeAsset assetType={NativeAssetType.IMAGE}>
            <Image source={{ uri: picture.url }} style={styles.picture} />
          </NativeAsset>
        )}
        <View style={styles.names}>
          <NativeAsset assetType={NativeAssetType.ADVERTISER}>
            <Text style={styles.bold}>{nativeAd.advertiser}</Text>
          </NativeAsset>
          <Text style={styles.label}>{words.ad}</Text>
        </View>
      </View>
      <NativeMediaView resizeMode="cover" style={styles.media} />
      <NativeAsset assetType={NativeAssetType.HEADLINE}>
        <Text style={styles.bold}>{nativeAd.headline}</Text>
      </NativeAsset>
      <NativeAsset assetType={NativeAssetType.BODY}>
        <Text style={styles.text} numberOfLines={1}>
          {nativeAd.body}
        </Text>
      </NativeAsset>
      <NativeAsset assetType={NativeAssetType.CALL_TO_ACTION}>
        <Text style={styles.button}>{nativeAd.callToAction}</Text>
      </NativeAsset>
    </NativeAdView>
  );
}

/**
 * The button's lineHeight is its height of 45 less the border of 1 above and below, 43, which
 * centres its single line of text.
 */
const styles = StyleSheet.create({
  card: { width: '100%', alignSelf: 'center', padding: space.m, gap: space.s, backgroundColor: color.surface },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  picture: { width: 36, height: 36, borderRadius: 18 },
  names: { width: '80%' },
  bold: { ...type.body, fontWeight: 'bold', color: color.text },
  label: { ...type.small, color: color.muted },
  text: { ...type.label, color: color.text },
  media: { width: '100%', height: 220 },
  button: {
    height: 45,
    lineHeight: 43,
    borderWidth: 1,
    borderColor: 'black',
    backgroundColor: color.white,
    textAlign: 'center',
    elevation: 2,
  },
});
