export { FieldGroupsValuesField } from "./FieldGroupsValuesField.tsx";
export { FieldValuesViewBox } from "./FieldValuesViewBox.tsx";
export { useCompanyFields, useFilledFields } from "./useCompanyFields.ts";
export { groupFieldValues, hasFieldValues, toFieldValuesForm, toFieldValuesPayload, type FieldValuesFormGroup } from "./values.ts";
