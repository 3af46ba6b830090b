/** The element that names a record where it is listed. The record's menu is named after it. */
export const nameIdOf = (id: string) => `name-${id}`;
