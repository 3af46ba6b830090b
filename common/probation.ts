type Employment = { hireDate?: string | null; testPeriod?: string | null };

/** Whether somebody is still on probation on a day; its last day counts, and one that ended before the hiring never was. */
export const isOnProbation = ({ hireDate, testPeriod }: Employment, today: string) =>
  !!testPeriod && testPeriod >= today && (!hireDate || testPeriod >= hireDate);
