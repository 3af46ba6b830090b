/*
 * Renders one titled section and loads no data itself.
 */
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const ProcessesInfoPage = () => <UnbuiltSection title="processes:navMenu.list" />;
