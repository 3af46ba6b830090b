import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const InventoryListPage = () => <UnbuiltSection title="inventory:navMenu.group" />;
