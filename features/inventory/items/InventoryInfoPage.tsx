import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const InventoryInfoPage = () => <UnbuiltSection title="inventory:navMenu.group" />;
