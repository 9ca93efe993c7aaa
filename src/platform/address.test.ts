/*
 * Checks that paths and file addresses convert both ways without loss, and that `fileAt` turns
 * down everything else.
 */
import { type FileAddress, fileAddressOf, fileAt, type Path, pathOf } from './address';

// Signs such as "%" and "#" are encoded, but slashes stay, since each part of the path is encoded
// separately.
test.each<[string, Path, FileAddress]>([
  ['an iPhone’s film', '/var/Library/Caches/film 1.mp4', 'file:///var/Library/Caches/film%201.mp4'],
  ['a name with signs', '/Download/100% halal #1?.pdf', 'file:///Download/100%25%20halal%20%231%3F.pdf'],
])('%s is found by path and by address', (_, path, address) => {
  expect(fileAddressOf(path)).toBe(address);
  expect(pathOf(address)).toBe(path);
  expect([fileAt(path), fileAt(address)]).toEqual([address, address]);
});

test('addresses of the photo library, or of nothing, are no files', () => {
  for (const other of ['ph://1/L0/001', 'content://media/1', 'https://a.id/b', ''])
    expect(() => fileAt(other)).toThrow();
  expect(fileAt('blob:http://localhost/1')).toBe('blob:http://localhost/1');
});
