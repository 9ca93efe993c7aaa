import { digitsOf, getParamValue, lineLabel } from '@/components/organism/wallet/receipt';

/** An amount of credit in short: 12500 is "12.5k". */
export function kFormatter(nominal: number): string {
  return nominal > 999 ? `${Number((nominal / 1000).toFixed(1))}k` : String(nominal);
}

/** The lines of a receipt for electricity that the screens show. */
const places = { customer: 1, name: 3, meter: 5 };

export function powerReceipt(lines: readonly string[]) {
  const tariff = lines.find(line => /tarif|daya/i.test(lineLabel(line)));
  return {
    customer: digitsOf(lines[places.customer]),
    name: getParamValue(lines[places.name]).trim(),
    meter: digitsOf(lines[places.meter]),
    tariff: tariff ? getParamValue(tariff).trim() : '',
  };
}
