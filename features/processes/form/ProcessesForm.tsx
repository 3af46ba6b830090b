import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const ProcessesForm = () => <UnbuiltSection title="processes:navMenu.list" />;
