/** The operators, by the first four digits of their numbers. */
const operators = {
  XL: { code: '9900001', prefixes: '0817 0818 0819 0859 0877 0878 0879' },
  Telkomsel: { code: '9900002', prefixes: '0811 0812 0813 0821 0822 0823 0851 0852 0853' },
  Three: { code: '9900003', prefixes: '0895 0896 0897 0898 0899' },
  Axis: { code: '9900004', prefixes: '0831 0838' },
  Esia: { code: '9900005', prefixes: '0214 0218 0219' },
  Flexi: { code: '9900006', prefixes: '0212 0213 0216 0217' },
  Indosat: { code: '9900007', prefixes: '0814 0815 0816 0855 0856 0857 0858' },
  Ceria: { code: '9900008', prefixes: '0828' },
  smartfren: { code: '9900009', prefixes: '0881 0882 0883 0884 0885 0886 0887 0888 0889' },
  BOLT: { code: '9900010', prefixes: '0999' },
};

type Operator = { name: string; code: string };

/** The operator of a number. The number has no leading zero, as in the field. */
export function operatorOf(number: string): Operator | undefined {
  const prefix = `0${number}`.slice(0, 4);
  const found = Object.entries(operators).find(([, { prefixes }]) => prefixes.split(' ').includes(prefix));
  return found && { name: found[0], code: found[1].code };
}

/** The plain number in a typed or pasted text: people write "+62 857-1234-5678" or "0857 1234 5678". */
export const numberIn = (typed: string) =>
  typed
    .replace(/[^\d+]/g, '')
    .replace(/^\+62/, '')
    .replace(/^0+/, '');

/** Whether a number is too short to tell its operator. */
export const isTooShort = (number: string) => number.length <= 8;
