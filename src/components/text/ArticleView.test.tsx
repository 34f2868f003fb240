import { screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { getArticle } from '@/core/api/help';
import { useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { ArticleView } from './ArticleView';

const service = testService();
const Article = () => <ArticleView answer={useApiQuery(getArticle, { id: '1' })} />;

test('an article that is withdrawn while it is open says so', async () => {
  service.before(getArticle.path, () => reply({ Title: '', CreateTime: '', Content: 'Here' }));
  renderScreen(<Article />);
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  service.before(getArticle.path, () => reply(null, 3002, 'It was withdrawn'));
  reload();
  await screen.findByText('It was withdrawn');
});
