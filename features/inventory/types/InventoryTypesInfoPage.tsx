import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const InventoryTypesInfoPage = () => <UnbuiltSection title="inventory:navMenu.types" />;
