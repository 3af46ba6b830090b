/*
 * Shows the recorded changes of the item whose id is in the address. The item comes from the
 * shared store, so its name can already be in the title while its history is still loading.
 */
import { HistoryRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { CardBox } from "#kit/card/CardBox.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { inventories } from "../store.ts";
import { InventoryHistorySection } from "./page/InventoryHistorySection.tsx";

const texts = "inventory:pages.history";

/** Shows the full history of an item. */
export function InventoryHistoryPage() {
  const { t } = useTranslation("inventory");
  const { id } = useParams();
  const { item, status } = inventories.hooks.useItemById(id);
  const changes = item?.histories;
  // Only a load without any known changes shows the loading state; a later reload keeps the
  // present list visible.
  const isFirstLoad = !changes && status === "loading";
  // An empty list and an absent one differ: `[]` shows the message that there are no changes,
  // while undefined, for instance after a failed load, shows neither list nor message.
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item && t(`${texts}.title`, { name: item.name })}
          subtitle={<GoBackButton text={t(`${texts}.goBackButtonTitle`)} />}
        />
        <CardBox status={isFirstLoad ? "loading" : undefined}>
          {changes?.length ? (
            <InventoryHistorySection list={changes} />
          ) : (
            changes && <EmptyStateBox icon={<HistoryRegular />}>{t(`${texts}.text.noChanges`)}</EmptyStateBox>
          )}
        </CardBox>
      </PageContainer>
    </PageWrapper>
  );
}
