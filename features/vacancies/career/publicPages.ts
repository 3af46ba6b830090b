// Strangers get both pages at once, so that a vacancy opens without waiting.
export { VacanciesPublicInfoPage } from "./VacanciesPublicInfoPage.tsx";
export { VacanciesPublicListPage } from "./VacanciesPublicListPage.tsx";
