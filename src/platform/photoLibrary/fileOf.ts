import { Asset } from 'expo-media-library';
import { type FileAddress, fileAt, type LibraryAddress } from '@/platform/address';

/** The file of a photo or video in the phone's library; an iPhone may have to download it first. */
export const fileOf = async (item: LibraryAddress): Promise<FileAddress> => fileAt(await new Asset(item).getUri());
