import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const InventoryTypesForm = () => <UnbuiltSection title="inventory:navMenu.types" />;
