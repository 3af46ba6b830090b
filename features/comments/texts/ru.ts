/**
 * Holds the Russian texts of the comments feature as a nested object: a text is addressed by its
 * path of keys, such as `components.form.validation.text.max`. The Ukrainian texts have the same
 * paths, so a key that is added, renamed or removed here must change there too. `{{message}}` is a
 * placeholder filled in at runtime and must stay exactly as it is. The limit of 10 000 characters
 * is plain text and does not follow a limit changed elsewhere.
 */
export default {
  components: {
    sideBar: {
      title: "Комментарии",
      scrollDown: "Прокрутить вниз",
      alert: { noComments: "Комментариев пока нет" },
      tabs: { label: { comments: "Комментарии", files: "Файлы" } },
    },
    filesActionMenu: {
      title: {
        view: "Информация",
        copy: { users: "Копировать в файлы сотрудника", candidates: "Копировать в файлы кандидата" },
        download: "Скачать",
        goToComment: "Перейти к комментарию",
      },
    },
    form: {
      textArea: { placeholder: "Напишите комментарий", buttons: { send: "Отправить", attach: "Прикрепить файлы" } },
      validation: { text: { required: "Напишите комментарий", max: "Комментарий не может быть длиннее 10 000 символов" } },
    },
    comment: {
      edited: "Изменено",
      unsaved: "Изменения не сохранены",
      cancelButton: { cancel: "Отмена" },
      deletedEmployee: "Удаленный сотрудник",
    },
    uploadField: { dropFiles: "Перетащите файлы сюда" },
  },
  module: {
    notification: {
      create: { title: "Комментарий создан", message: "Комментарий «{{message}}» создан" },
      update: { title: "Комментарий изменен", message: "Комментарий «{{message}}» изменен" },
      delete: { title: "Комментарий удален", message: "Комментарий «{{message}}» удален" },
      copy: { title: "Файл скопирован", message: "«{{message}}» теперь есть и среди файлов" },
      validation: { title: "Ошибка" },
    },
  },
};
