/*
 * Shows the searchable permissions tree with a hint below it. The search text is local state
 * handed to the tree, so it never becomes part of the form's values. The hint stays visible and
 * turns into an error alert when the "permissions" field fails validation.
 */
import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { CardBox } from "#kit/card/CardBox.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { useFieldErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { PermissionsTree } from "./PermissionsTree.tsx";

export function PermissionsCard() {
  const { t } = useTranslation("roles");
  const [search, setSearch] = useState("");
  // Naming the field limits the subscription to it, so errors elsewhere do not render the tree
  // again.
  const { errors } = useFormState({ name: "permissions" });
  const alertRef = useFieldErrorScroll<HTMLDivElement>("permissions");
  return (
    <>
      <CardBox disablePadding disableGap>
        <SearchField
          disableFormWrapper
          isBar
          placeholder={t("roles:components.form.search.placeholder")}
          search={search}
          onChange={setSearch}
        />
        <PermissionsTree search={search} />
      </CardBox>
      <Alert ref={alertRef} role={errors.permissions ? "alert" : "note"} severity={errors.permissions ? "error" : "info"}>
        {t("roles:components.form.informText.noPermissions")}
      </Alert>
    </>
  );
}
