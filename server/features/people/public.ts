export { byEmployee, nameKeyOf, nameOfCandidate, nameOfUser, nameWriter } from "./names.ts";
export { findPersonErrors, readLanguages, findSalaryErrors, searchedText, speaksLanguage } from "./rules.ts";
