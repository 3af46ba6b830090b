/*
 * Renders just an UnbuiltSection, titled with the vacancies menu text.
 */
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const VacanciesForm = () => <UnbuiltSection title="vacancies:navMenu.vacancies" />;
