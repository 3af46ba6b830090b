/*
 * A button that fetches the next page of people and shows a spinner while the list is loading.
 */
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { usePeople } from "./store.ts";

/** Loads the next people of a list. */
export function MorePeople({ people: { hasMore, status, loadMore } }: { people: ReturnType<typeof usePeople> }) {
  const { t } = useTranslation("core");
  // Lets a caller such as `GroupPeopleCard` place the button without checking first.
  if (!hasMore) return null;
  return (
    <Button fullWidth loading={status === "loading"} onClick={loadMore}>
      {t("core:modals.selectModal.buttonLabel.loadMore")}
    </Button>
  );
}
