type Employment = { hireDate?: string | null; testPeriod?: string | null };

/** Checks whether an employee is on probation, including its last day. An end before the hire date is ignored. */
export const isOnProbation = ({ hireDate, testPeriod }: Employment, today: string) =>
  !!testPeriod && testPeriod >= today && (!hireDate || testPeriod >= hireDate);
