import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const ProcessesAssignedListPage = () => <UnbuiltSection title="processes:navMenu.assigned" />;
