/** Returns the id of the element with a record's name, which also labels the record's menu. */
export const nameIdOf = (id: string) => `name-${id}`;
