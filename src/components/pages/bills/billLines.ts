/** Billers write "LABEL : value"; a line without a colon is all value. */
export const getParamValue = (line = '') => line.slice(line.indexOf(':') + 1);
export const labelOf = (line = '') => line.slice(0, Math.max(line.indexOf(':'), 0));
export const digitsOf = (line = '') => line.replace(/\D/g, '');

/** A sum of credit in short: 12500 is "12.5k". */
export function kFormatter(nominal: number): string {
  return nominal > 999 ? `${Number((nominal / 1000).toFixed(1))}k` : String(nominal);
}

/** Where receipts for electricity have what the screens show. */
const places = { customer: 1, name: 3, meter: 5, token: 12 };

export function powerReceipt(lines: readonly string[]) {
  const tariff = lines.find(line => /tarif|daya/i.test(labelOf(line)));
  return {
    customer: digitsOf(lines[places.customer]),
    name: getParamValue(lines[places.name]).trim(),
    meter: digitsOf(lines[places.meter]),
    tariff: tariff ? getParamValue(tariff).trim() : '',
    /** Empty on a receipt of another form, which may still hold it somewhere. */
    token: getParamValue(lines[places.token]),
  };
}
