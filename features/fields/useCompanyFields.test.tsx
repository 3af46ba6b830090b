// @vitest-environment jsdom
import { useEffect } from "react";
import { createRoot } from "react-dom/client";
import { useForm, type UseFormReturn } from "react-hook-form";
import { Provider } from "react-redux";
import { expect, test } from "vitest";
import { httpClient } from "#core/requests/http.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { useCompanyFields, useFilledFields } from "./useCompanyFields.ts";
import type { FieldValuesFormGroup } from "./values.ts";

type Values = { fieldGroups: FieldValuesFormGroup[] };

const field = { id: "notice", groupId: "own", name: "Notice period", type: "text", ordering: 1 } as const;
const group = { id: "own", name: "About the application", entity: "candidates", ordering: 1 };
/**
 * The field has the same `fieldId` as the one in the response below, since `fillFields` matches
 * values by that id.
 */
const drafted: Values["fieldGroups"] = [{ ...group, fields: [{ ...field, fieldId: field.id, value: "Two weeks" }] }];

test("a restored draft keeps its values of custom fields, also if another form was open before", async () => {
  // Answers each request with one group and one field in separate tables, where the group refers
  // to its field by id.
  httpClient.send = async (config) => {
    const data = { fieldGroup: { own: { ...group, fields: [field.id] } }, field: { notice: field } };
    return { config, status: 200, headers: {}, data: { data, result: ["own"], meta: { total: 1 } } };
  };
  const store = createAppStore();
  let form: UseFormReturn<Values>;
  let companyFields: FieldValuesFormGroup[] | undefined;
  const isNeeded = true;
  function Form() {
    form = useForm<Values>({ defaultValues: { fieldGroups: [] } });
    companyFields = useCompanyFields("candidates", isNeeded);
    useEffect(() => form.setValue("fieldGroups", drafted), []);
    useFilledFields(form, companyFields);
    return null;
  }
  // Both passes share one store, so the second form mounts when the store already holds the first
  // form's response. The draft must survive that too.
  for (const _ of ["the first form", "another one"]) {
    const root = createRoot(document.createElement("div"));
    root.render(
      <Provider store={store}>
        <Form />
      </Provider>,
    );
    // The length of 1 shows that the company's fields have arrived. The value alone would prove
    // nothing, as the draft sets it before they are loaded.
    await expect.poll(() => [companyFields?.length, form?.getValues("fieldGroups")[0]?.fields[0]?.value]).toEqual([1, "Two weeks"]);
    root.unmount();
    // Without this reset, the next poll could pass on the result of the first form, before the
    // second has rendered.
    companyFields = undefined;
  }
});
