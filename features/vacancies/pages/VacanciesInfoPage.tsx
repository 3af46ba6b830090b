import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const VacanciesInfoPage = () => <UnbuiltSection title="vacancies:navMenu.vacancies" />;
