import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const { resolve } = createRequire(import.meta.url);

/** The rows of one level: their code, the code of the area around them (none for provinces), and their name. */
const rowsOf = (level: 'provinces' | 'regencies' | 'districts') =>
  readFileSync(resolve(`idn-area-data/data/${level}.csv`), 'utf8')
    .trim()
    .split(/\r?\n/)
    .slice(1)
    .map(line => {
      const [code = '', ...more] = line.split(',');
      return { code, within: more.length > 1 ? (more[0] ?? '') : '', name: tidy(more.at(-1) ?? '') };
    });

/** Names of provinces and cities come in capital letters. */
const tidy = (name: string) =>
  name === name.toUpperCase()
    ? name
        .toLowerCase()
        .replace(/(?<![a-z'])[a-z]/g, letter => letter.toUpperCase())
        .replace(/^Dki\b/, 'DKI')
    : name;

const districts = Map.groupBy(rowsOf('districts'), ({ within }) => within);
const cities = Map.groupBy(rowsOf('regencies'), ({ within }) => within);

/** Indonesia's areas for the address forms: provinces, their cities, and the sub-districts of those. */
export const areaTree = rowsOf('provinces').map(province => ({
  provId: province.code,
  provinsi: province.name,
  kotas: (cities.get(province.code) ?? []).map(city => ({
    KotaId: city.code,
    Kota: city.name,
    kecamatans: (districts.get(city.code) ?? []).map(({ code, name }) => ({
      KecId: code,
      Kecamatan: name,
      receiver_area_code: `NCS${code.replaceAll('.', '')}`,
    })),
  })),
}));

/** A sub-district with its city and province, in the fields of addresses. */
export type Area = Record<'provId' | 'provinsi' | 'kotaId' | 'kota' | 'receiver_area_code' | 'kecamatan', string>;

const areas = new Map<string, Area>(
  areaTree.flatMap(({ provId, provinsi, kotas }) =>
    kotas.flatMap(({ KotaId: kotaId, Kota: kota, kecamatans }) =>
      kecamatans.map(({ KecId, Kecamatan: kecamatan }) => [
        KecId,
        { provId, provinsi, kotaId, kota, receiver_area_code: KecId, kecamatan },
      ]),
    ),
  ),
);

export const areaAt = (code: string): Area | undefined => areas.get(code);

/** The sub-district of this name in this city. */
export const areaCalled = (kecamatan: string, kota: string): Area | undefined =>
  [...areas.values()].find(area => area.kecamatan === kecamatan && area.kota === kota);
