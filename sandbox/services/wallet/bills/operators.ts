/** Amounts of phone credit, in thousands; the fee is added. */
const usual = [5, 10, 15, 25, 50, 100, 200];

/** The phone operators, with the first four digits of their numbers, and their prices. */
export const operators: readonly { name: string; code: string; prefixes: string; fee: number; sums: number[] }[] = [
  { name: 'XL', code: '9900001', prefixes: '0817 0818 0819 0859 0877 0878 0879', fee: 1000, sums: usual },
  {
    name: 'Telkomsel',
    code: '9900002',
    prefixes: '0811 0812 0813 0821 0822 0823 0851 0852 0853',
    fee: 1500,
    sums: [...usual, 500, 1000],
  },
  { name: 'Three', code: '9900003', prefixes: '0895 0896 0897 0898 0899', fee: 500, sums: [1, 3, ...usual] },
  { name: 'Axis', code: '9900004', prefixes: '0831 0838', fee: 1000, sums: usual },
  { name: 'Esia', code: '9900005', prefixes: '0214 0218 0219', fee: 2000, sums: [10, 25, 50] },
  { name: 'Flexi', code: '9900006', prefixes: '0212 0213 0216 0217', fee: 2000, sums: [10, 20, 50] },
  { name: 'Indosat', code: '9900007', prefixes: '0814 0815 0816 0855 0856 0857 0858', fee: 1500, sums: usual },
  { name: 'Ceria', code: '9900008', prefixes: '0828', fee: 2000, sums: [10, 25] },
  {
    name: 'smartfren',
    code: '9900009',
    prefixes: '0881 0882 0883 0884 0885 0886 0887 0888 0889',
    fee: 750,
    sums: [...usual, 60, 150],
  },
  { name: 'BOLT', code: '9900010', prefixes: '0999', fee: 0, sums: [25, 50, 100] },
];
