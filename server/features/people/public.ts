export { byEmployee, nameKeyOf, nameOfCandidate, nameOfUser, nameWriter } from "./names.ts";
export { personFaults, readLanguages, salaryFaults, searchedText, speaks } from "./rules.ts";
