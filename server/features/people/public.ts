export { byEmployeeName, nameSortSql, nameOfCandidate, nameOfUser, nameFormatter } from "./names.ts";
export { findPersonErrors, readLanguages, findSalaryErrors, searchedText, speaksLanguage } from "./rules.ts";
