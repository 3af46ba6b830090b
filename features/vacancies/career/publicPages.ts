// Both pages are loaded together, so that a vacancy opens without waiting.
export { VacanciesPublicInfoPage } from "./VacanciesPublicInfoPage.tsx";
export { VacanciesPublicListPage } from "./VacanciesPublicListPage.tsx";
