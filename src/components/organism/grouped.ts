/** An amount as Indonesians write it: 1500000 is "1.500.000". */
export const grouped = (amount: string | number) => String(amount).replace(/\B(?=(\d{3})+(?!\d))/g, '.');
