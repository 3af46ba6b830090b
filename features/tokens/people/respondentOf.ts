/** Returns the respondent, or undefined for anonymous results and deleted people. */
export const respondentOf = <C, U>({ candidate, user }: { candidate?: C; user?: U }) => candidate ?? user;
