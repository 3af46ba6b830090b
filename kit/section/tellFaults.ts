import i18next from "i18next";
import { translate } from "#core/i18n/translator.ts";
import { fieldErrorsOf, type RequestError } from "#core/requests/errors.ts";

/** What a feature's form calls a member of its record, for those who do not see the field. */
function propertyName(feature: string, property: string) {
  const texts = [
    `${feature}:components.form.fieldLabel.${property}`,
    `${feature}:components.form.sectionTitle.${property}`,
    // what is chosen bears the name of its own section: "departmentId", "steps"
    `${property.replace(/(Id|s)?$/, "s")}:components.singleSelectField.label`,
  ];
  const known = texts.find((key) => i18next.exists(key));
  return known && translate(known);
}

/** What the service says is wrong, and with what. */
export const describeFieldErrors = (feature: string, refusal: RequestError) =>
  Object.entries(fieldErrorsOf(refusal))
    .map(([property, messages]) => [propertyName(feature, property), messages.join(", ")].filter(Boolean).join(": "))
    .join("; ");
