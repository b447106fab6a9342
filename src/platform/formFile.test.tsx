import { fileForm, formFile } from './formFile';

test('a file keeps its name on the way, but for what would end it', async () => {
  globalThis.FormData = jest.requireActual('react-native/Libraries/Network/FormData').default;
  const form = fileForm() as FormData & { getParts: () => { headers: Record<string, string> }[] };
  form.append('body', 'Here it is');
  for (const name of ['Flight ticket – Müller.pdf', '50% "off"\r\n$&.pdf'])
    form.append('files', await formFile({ uri: 'file:///a', name, mime: 'application/pdf' }));

  expect(form.getParts().map(({ headers }) => headers['content-disposition'])).toEqual([
    'form-data; name="body"',
    'form-data; name="files"; filename="Flight ticket – Müller.pdf"',
    'form-data; name="files"; filename="50% %22off%22%0D%0A$&.pdf"',
  ]);
  expect(form.getParts()[1]).toMatchObject({ uri: 'file:///a', headers: { 'content-type': 'application/pdf' } });
});
