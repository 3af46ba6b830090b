export { byEmployee, nameKeyOf, nameOfCandidate, nameOfUser, nameFormatter as nameWriter } from "./names.ts";
export { findPersonErrors, readLanguages, findSalaryErrors, searchedText, speaksLanguage } from "./rules.ts";
