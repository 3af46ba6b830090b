import { pipe, rawTransform, safeParse, unknown, type GenericSchema, type IssuePathItem } from "valibot";

/** Rule for a form: path and message of the error, and whether it applies. */
export type FormError = [path: string, message: string, isWrong: unknown];

const toPath = (path: string) =>
  path.split(".").map((key) => ({ type: "unknown", origin: "value", input: undefined, key, value: undefined })) as unknown as [
    IssuePathItem,
    ...IssuePathItem[],
  ];

/** Adds rules that depend on several fields. They run even if single fields are invalid, so that all errors show at once. */
export const withFormRules = <V>(properties: GenericSchema<any, any>, errorsOf: (values: V) => FormError[]) =>
  pipe(
    unknown(),
    rawTransform(({ dataset, addIssue }) => {
      const { output, issues = [] } = safeParse(properties, dataset.value);
      for (const { message, path } of issues) addIssue({ message, path });
      for (const [path, message, isWrong] of errorsOf(output as V)) if (isWrong) addIssue({ message, path: toPath(path) });
      return output;
    }),
  ) as unknown as GenericSchema<V, V>;
