import { valibotResolver } from "@hookform/resolvers/valibot";
import Button from "@mui/material/Button";
import { useEffect } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Outlet, useNavigate } from "react-router";
import * as v from "valibot";
import type { Position } from "#common/records/position.ts";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useSectionRoot } from "#kit/section/useSectionRoot.ts";
import { positionsDictionary, usePosition, usePositionsList } from "./store.ts";

export function PositionsRoot() {
  useSectionRoot({ path: "/positions", title: "positions:navMenu.positions", item: usePosition(), list: usePositionsList() });
  return <Outlet />;
}

function EmployeeCount({ count }: { count: number }) {
  const { t } = useTranslation("positions");
  return (
    <ClampedTooltip title={t("positions:pages.list.tooltip.usersCount")}>
      <span className="min-w-6 text-right">{count}</span>
    </ClampedTooltip>
  );
}

const rowEnd = ({ usersCount }: Position) => <EmployeeCount count={usersCount} />;

export const PositionsListPage = () => <DictionaryListPage dictionary={positionsDictionary} rowEnd={rowEnd} />;

const schema = v.object({ name: v.pipe(v.string(), v.trim(), v.nonEmpty("positions:components.forms.validation.name.required")) });

export function PositionsEditPage() {
  const { t } = useTranslation("positions");
  const { item, id, update } = usePosition();
  const navigate = useNavigate();
  const methods = useForm({ resolver: valibotResolver(schema), defaultValues: { name: "" } });
  useEffect(() => void (item && methods.reset({ name: item.name }, { keepDirtyValues: true })), [item]);
  const submit = methods.handleSubmit(async (values) => {
    if (id && (await update(id, values))) void navigate("/positions", { replace: true, state: { dontLoad: true } });
  });
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader title={item?.name} />
        <FormWrapper methods={methods} formProps={{ onSubmit: submit }}>
          <InputTextField name="name" required markDirty label={t("positions:components.form.fieldLabel.name")} />
          <Button type="submit" variant="contained">
            Save
          </Button>
        </FormWrapper>
      </PageContainer>
    </PageWrapper>
  );
}
