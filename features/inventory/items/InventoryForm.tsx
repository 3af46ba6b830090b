import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const InventoryForm = () => <UnbuiltSection title="inventory:navMenu.group" />;
