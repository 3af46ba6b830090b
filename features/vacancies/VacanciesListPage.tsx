/*
 * Fills the list page with an UnbuiltSection under the menu title.
 */
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const VacanciesListPage = () => <UnbuiltSection title="vacancies:navMenu.vacancies" />;
