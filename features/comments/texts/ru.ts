export default {
  components: {
    sideBar: {
      title: "Комментарии",
      scrollDown: "прокрутить вниз",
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
      textArea: { placeholder: "Введите сообщение", buttons: { send: "Отправить", attach: "Прикрепить файлы" } },
      validation: { text: { required: "Введите текст", max: "Комментарий вмещает до 10 000 символов" } },
    },
    comment: { edited: "Изменено", cancelButton: { cancel: "Отмена" }, deletedEmployee: "Удалённый сотрудник" },
    uploadField: { dropFiles: "Перетащите файлы сюда" },
  },
  module: {
    notification: {
      create: { title: "Комментарий создан", message: "Комментарий «{{message}}» успешно создан" },
      update: { title: "Комментарий изменён", message: "Комментарий «{{message}}» успешно изменён" },
      delete: { title: "Комментарий удалён", message: "Комментарий «{{message}}» успешно удалён" },
      copy: { title: "Файл скопирован", message: "«{{message}}» теперь есть и среди файлов" },
      validation: { title: "Ошибка" },
    },
  },
};
