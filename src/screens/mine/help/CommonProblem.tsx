import { View } from 'react-native';
import { LeftTextRightTextAndImgView } from '@/components/forms/SettingRows';
import { useHeader } from '@/components/layout/useHeader';
import { PagedList } from '@/components/lists/PagedList';
import { getHelpPages } from '@/core/api/help';
import { usePagedList } from '@/core/net/pagedList';
import { useParams } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';

export interface HelpDetailParams {
  title?: string;
  helpClassId: string;
}

interface Article {
  HelpTitle: string;
  Id: string;
}

const idOf = ({ Id }: Article) => String(Id);
const paging = (pageIndex: number, pageSize: number) => ({ pageIndex, pageSize });

function ArticleRow({ article }: { article: Article }) {
  const colours = useColours();
  return (
    <View
      style={{
        borderBottomWidth: 0.5,
        borderColor: colours.separatorColor,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <LeftTextRightTextAndImgView title={article.HelpTitle} id={idOf(article)} />
    </View>
  );
}

/** The help articles of one category. */
export default function CommonProblem() {
  const { title = '', helpClassId } = useParams('/CommonProblem');
  useHeader({ title });
  const list = usePagedList(getHelpPages, { classId: helpClassId, isAppUsed: true }, { idOf, paging });
  return <PagedList list={list} idOf={idOf} renderRow={(article) => <ArticleRow article={article} />} />;
}
