type Employment = { hireDate?: string | null; /** Last day of the probation. */ testPeriod?: string | null };

/** Checks whether an employee is on probation. A last day before the hire date is ignored. */
export const isOnProbation = ({ hireDate, testPeriod }: Employment, today: string) =>
  !!testPeriod && testPeriod >= today && (!hireDate || testPeriod >= hireDate);
