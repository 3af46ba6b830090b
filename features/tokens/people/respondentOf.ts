/** Who has answered; nobody where no names are asked for, or once the person is gone. */
export const respondentOf = <C, U>({ candidate, user }: { candidate?: C; user?: U }) => candidate ?? user;
