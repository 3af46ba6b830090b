import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const ProcessesAssignedPage = () => <UnbuiltSection title="processes:navMenu.assigned" />;
